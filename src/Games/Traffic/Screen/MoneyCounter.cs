namespace Vrex.UI.TRAFFIC;

/// <summary>Shows the player's money. What was earned while it was hidden flies into it, coin by coin.</summary>
public class MoneyCounter : UIBase
{
    public ReferenceGetter money = new();
    public Label amount = null!;

    /// <summary>Without one a gain just shows.</summary>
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

    void Show(double value) => (shown, amount.Text) = (value, Math.Round(value).ToFormatNumber());

    IEnumerator<Wait> Collect(double before)
    {
        Show(before);
        // The flight may be switched on after this.
        yield return Wait.NextFrame;
        flight!.Play(landed => Show(double.Lerp(before, Value, landed)));
    }
}
