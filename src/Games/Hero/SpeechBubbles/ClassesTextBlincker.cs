namespace Vrex;

/// <summary>Lets a caption blink in red and white while enabled.</summary>
public class ClassesTextBlincker : Component
{
    const float Beat = 0.4f;

    static readonly Color red = new(1, 0.32f, 0.28f);

    public Label captionLabel = null!;

    Routine? blinking;

    public static IEnumerator<Wait> Blink(Label caption)
    {
        while (true)
        {
            caption.Color = caption.Color == red ? Color.White : red;
            yield return Wait.Seconds(Beat);
        }
    }

    protected override void OnEnabled() => blinking = StartRoutine(Blink(captionLabel));

    protected override void OnDisabled() => blinking?.Stop();
}
