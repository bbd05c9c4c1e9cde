namespace Vrex.UI.FARM;

/// <summary>Lets the label on its object count up to an amount, with a tick whenever the digits change.</summary>
public class CountUp : MonoBehaviourBase
{
    /// <summary>Longest duration of a count in seconds, and average duration of each number in it. A count to a small amount is therefore shorter.</summary>
    const float Duration = 2.5f, TimePerNumber = 0.25f;
    const int Digits = 3;

    /// <summary>Unit of the amount, such as "%".</summary>
    public string suffix = "";

    /// <summary>Id of the sound of a tick.</summary>
    public int soundScoreUp = -1;

    /// <summary>Shortest time between two ticks, in seconds.</summary>
    public float betweenTicks;

    double shown = double.NaN, lastTick = double.MinValue;

    /// <summary>Id of the running animation.</summary>
    string run = "";

    /// <summary>Whether the label is counting up now.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>Raised with each tick.</summary>
    public event Action? Ticked;

    /// <summary>The shown amount. Setting it plays a tick if the text changes.</summary>
    public double Amount
    {
        get => shown;
        set
        {
            if (!Show(value) || Clock.Time - lastTick < betweenTicks) return;
            lastTick = Clock.Time;
            Sounds?.Play(soundScoreUp);
            Ticked?.Invoke();
        }
    }

    /// <summary>Shows an amount without a tick.</summary>
    /// <returns>Whether the text has changed.</returns>
    public bool Show(double amount)
    {
        if (amount == shown) return false;
        shown = amount;
        var label = Get<Label>()!;
        var before = label.Text;
        label.SetText(() => Math.Floor(amount).ToFormatNumberFarm(Digits).WithUnit(suffix));
        return label.Text != before;
    }

    /// <summary>
    /// Counts from one amount to another, in whole numbers. The last one appears early and stays, and those before it pass too quickly to
    /// be taken for the result.
    /// </summary>
    public Tween Run(double from, double to)
    {
        (from, to) = (Math.Floor(from), Math.Floor(to));
        Show(from);
        run = Tweener!.To(() => Amount, amount => Amount = Math.Ceiling(amount), to, (float)Math.Min(Duration, TimePerNumber * (to - from)));
        Tweener.SetEase(run, Ease.OutCubic);
        IsRunning = true;
        return new Tween(run).OnComplete(() => IsRunning = false);
    }

    /// <summary>Stops the count, so that its ticks aren't heard after the window has closed.</summary>
    protected override void OnDisabled()
    {
        Tweener?.Kill(run);
        IsRunning = false;
    }
}
