namespace Vrex.UI.TRAFFIC;

/// <summary>Shows the player's money. If he has earned some while the counter was hidden, coins fly to it and it counts up.</summary>
public class MoneyCounter : UIBase
{
    public ReferenceGetter money = new();
    public Label amount = null!;

    /// <summary>Animation of the coins. If null, the new amount is shown at once.</summary>
    public FlyingCoins? flight;

    double? shown;

    double Value => money.Data?.AmountValue ?? 0;

    protected override void OnEnabled()
    {
        money.Data?.OnChangedItem += ShowAll;
        if (flight != null && Value > shown) StartRoutine(Collect(shown.Value));
        else ShowAll();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        money.Data?.OnChangedItem -= ShowAll;
        shown = Value;
    }

    void ShowAll() => Show(Value);

    void Show(double value)
    {
        shown = value;
        amount.SetText(() => Math.Round(value).ToFormatNumber());
    }

    IEnumerator<Wait> Collect(double before)
    {
        Show(before);
        // The animation's object may only become active after this one.
        yield return Wait.NextFrame;
        flight!.Play(landed => Show(double.Lerp(before, Value, landed)));
    }
}
