namespace Vrex.UI.FARM;

/// <summary>Lets the label beside it run up to an amount, and ticks as the digits change.</summary>
public class CountUp : MonoBehaviourBase
{
    const float Duration = 2.5f;
    const int Digits = 3;

    public string suffix = "";
    public int soundScoreUp = -1;

    /// <summary>The shortest time between two ticks.</summary>
    public float betweenTicks;

    double percent = double.NaN, timeStamp = double.MinValue;
    string run = "";

    public event Action? Ticked;

    /// <summary>The amount that is shown.</summary>
    public double Amount
    {
        get => percent;
        set
        {
            if (!Show(value) || Clock.Time - timeStamp < betweenTicks) return;
            timeStamp = Clock.Time;
            Sounds?.Play(soundScoreUp);
            Ticked?.Invoke();
        }
    }

    /// <summary>Shows an amount without a tick.</summary>
    /// <returns>Whether it reads differently from the one before.</returns>
    public bool Show(double amount)
    {
        if (amount == percent) return false;
        percent = amount;
        var label = Get<Label>()!;
        var text = Math.Floor(amount).ToFormatNumberFarm(Digits) + suffix;
        if (text == label.Text) return false;
        label.Text = text;
        return true;
    }

    public Tween Run(double from, double to)
    {
        Show(from);
        run = Tweener!.To(() => Amount, amount => Amount = amount, to, Duration);
        Tweener.SetEase(run, Ease.OutCubic);
        return new(run);
    }

    /// <summary>Nobody hears a count go on in a window that he has closed.</summary>
    protected override void OnDisabled() => Tweener?.Kill(run);
}
