namespace Vrex.UI.TRAFFIC;

/// <summary>Shows the player's money. What was earned while it was hidden flies into it, coin by coin.</summary>
public class Purse : UIBase
{
    const int Coins = 10;
    const float CoinInterval = 0.05f, FlightTime = 0.55f, Scatter = 260;

    public ReferenceGetter money = new();
    public Label amount = null!;

    /// <summary>Where the coins land, and where they come from; without a source a gain just shows.</summary>
    public Transform icon = null!;
    public Transform? source;
    public Template? coin;
    public int coinSound = -1;

    readonly List<SceneObject> flying = [];
    double? shown;

    double Value => money.Data?.AmountValue ?? 0;

    protected override void OnEnabled()
    {
        money.Data?.OnChangedItem += ShowAll;
        if (source != null && Value > shown) StartRoutine(Collect(shown.Value));
        else ShowAll();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        money.Data?.OnChangedItem -= ShowAll;
        foreach (var left in flying) left.OrNone()?.Destroy();
        flying.Clear();
        shown = Value;
    }

    void ShowAll() => Show(Value);

    void Show(double value) => (shown, amount.Text) = (value, Math.Round(value).ToFormatNumber());

    IEnumerator<Wait> Collect(double before)
    {
        Show(before);
        for (var i = 1; i <= Coins; i++)
        {
            yield return Wait.Seconds(CoinInterval);
            StartRoutine(Fly(coin!.Create(Transform), then: double.Lerp(before, Value, (double)i / Coins)));
        }
    }

    IEnumerator<Wait> Fly(SceneObject piece, double then)
    {
        flying.Add(piece);
        var aside = new Vector3(ExtensionMethods.GetRandomF(Scatter, bothSignes: true), -ExtensionMethods.GetRandomF(Scatter), 0) * (UI?.K ?? 1);
        for (var time = 0f; time < FlightTime; time += Clock.Delta)
        {
            var share = time / FlightTime;
            piece.Transform.Position = Vector3.Lerp(source!.Position + aside * Easing.Out(share, 3), icon.Position, Easing.In(share, 2));
            yield return Wait.NextFrame;
        }
        piece.Destroy();
        Sounds?.Play(coinSound);
        Show(then);
    }
}
