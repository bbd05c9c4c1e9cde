namespace Vrex;

/// <summary>Lets a caption blink red and white while it is on.</summary>
public class ClassesTextBlincker : Component
{
    const float Beat = 0.4f;

    static readonly Color Red = new(1, 0.32f, 0.28f);

    public Label captionLabel = null!;

    Routine? blinking;

    protected override void OnEnabled() => blinking = StartRoutine(Blink());

    protected override void OnDisabled() => blinking?.Stop();

    IEnumerator<Wait> Blink()
    {
        while (true)
        {
            captionLabel.Color = captionLabel.Color == Red ? Color.White : Red;
            yield return Wait.Seconds(Beat);
        }
    }
}
