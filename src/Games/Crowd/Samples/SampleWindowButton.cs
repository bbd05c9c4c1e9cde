namespace Vrex.CROWD;

/// <summary>Gallery button that opens a window which the game itself never opens, with the parameters it needs.</summary>
public class SampleWindowButton : UIButtonBase
{
    public Page page;

    /// <summary>Parameter for the window, or null.</summary>
    public RequirementTimeResource? cooldown;

    /// <summary>Parameter for the window, or null.</summary>
    public ReferenceGetter? product;

    /// <summary>Parameter for the window, or null.</summary>
    public ReferenceRewardUniversal? reward;

    protected override void OnTweenComplete()
    {
        base.OnTweenComplete();
        SendToUI(Message.RequestPage, page, Page.Base, cooldown, product?.Data, reward);
    }
}

/// <summary>Gallery panel that counts the coins of an opened chest, including those paid only when it closes.</summary>
public class ChestCounter : BattlePanel
{
    public Label? label;

    int missing;

    public int Coins { get; private set; }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.AddMoney) Take(parameters.Int());
        else if (message == Message.CheckAddMoney && parameters.Get<bool>(0)) Take(missing);
        else if (message == Message.CheckAddMoney) missing = (int)parameters.Get<double>(0);
    }

    void Take(int count)
    {
        (Coins, missing) = (Coins + count, missing - count);
        label?.SetText(() => Coins.ToFormatNumberSimple());
    }
}
