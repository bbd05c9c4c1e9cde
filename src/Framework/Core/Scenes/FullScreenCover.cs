namespace Vrex;

/// <summary>
/// Lies over the whole game like something from outside, as an ad or a store does, and goes with an answer. Until then the
/// windows below hear no keys. It works while game time stands still, so its buttons show no effect first.
/// </summary>
public abstract class FullScreenCover : Component
{
    static int shown;

    public Button? buttonClose;

    Action<bool>? answered;

    public static bool IsShown => shown > 0;

    /// <param name="answer">Comes once.</param>
    public void Ask(Action<bool> answer) => answered = answer;

    public void Close() => Answer(false);

    protected void Answer(bool answer)
    {
        var listener = answered;
        answered = null;
        Object.Destroy();
        listener?.Invoke(answer);
    }

    protected override void OnCreated() => buttonClose?.Clicked.Add(Close);
    protected override void OnEnabled() => shown++;
    protected override void OnDisabled() => shown--;

    protected override void OnFrame()
    {
        if (InputState.WentDown(Key.Escape)) Close();
    }
}
