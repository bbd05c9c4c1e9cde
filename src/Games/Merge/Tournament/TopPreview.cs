namespace Vrex;

/// <summary>Preview button of a locked feature. A click says which rank opens it.</summary>
public class TopPreview : MonoBehaviourBase
{
    const float PressedSize = 1.2f, PressTime = 0.1f;

    /// <summary>Badge with the rank that opens the feature. Grows for a moment on a click.</summary>
    public Transform levelIcon = null!;
    public Button button = null!;
    public Label level = null!;

    protected override void OnCreated() => button.Clicked.Add(Press);

    void Press()
    {
        Scale(PressedSize, () => Scale(1, null));
        SendToUI(Message.ShowWarning, "guide_from_rank".Translate(level.Text));
    }

    void Scale(float size, Action? onEnd) => levelIcon.TweenScale(onEnd, size, PressTime, TweenMode.OneWay, cycles: 1, callbackOnFinish: false);
}
