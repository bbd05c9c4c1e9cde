namespace Vrex;

/// <summary>
/// Base class of buttons: a click plays the press animation, then the sound, then does the button's work. It replaces
/// other listeners of the click, so don't use it for buttons that a window sets up itself.
/// </summary>
public abstract class UIButtonBase : UIBase
{
    /// <summary>The button. If null, the one on the same object.</summary>
    public Button? button;

    /// <summary>Id of the sound played on a click; -1 for none.</summary>
    public int soundOnButtonClick = 12;

    /// <summary>Name of an input action that does the same as a click; empty for none.</summary>
    public string key = "";

    public Button? ButtonObject => button;

    public virtual void OnClick() => pressEffect.Run(button!.Transform, OnTweenComplete);

    /// <summary>Does the button's work after the press animation.</summary>
    protected virtual void OnTweenComplete()
    {
        if (soundOnButtonClick >= 0) Sounds?.Play(soundOnButtonClick);
    }

    protected override void Init()
    {
        button ??= Get<Button>();
        if (button == null) return;
        button.Clicked.Clear();
        button.Clicked.Add(OnClick);
    }

    protected override void OnFrame()
    {
        if (key != "" && InputActions.WentDown(key)) OnTweenComplete();
    }
}
