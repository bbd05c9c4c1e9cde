namespace Vrex.CROWD;

/// <summary>For the gallery: opens a window that the game never asks for, with what that window needs.</summary>
public class SampleWindowButton : UIButtonBase
{
    public Page page;
    public RequirementTimeResource? cooldown;
    public ReferenceGetter? product;
    public ReferenceRewardUniversal? reward;

    protected override void OnTweenComplete()
    {
        base.OnTweenComplete();
        SendToUI(Message.RequestPage, page, Page.Base, cooldown, product?.Data, reward);
    }
}

/// <summary>For the gallery: counts the coins of a chest as they come, and those still missing when it closes.</summary>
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
        label?.Text = $"{Coins}";
    }
}
