namespace Vrex;

/// <summary>
/// What a button does: a press shows its effect, then the click sounds and the button's work is done. Buttons that a
/// window wires itself go without, since this takes over their click.
/// </summary>
public abstract class UIButtonBase : UIBase
{
    /// <summary>The one beside this component, if nothing is said.</summary>
    public Button? button;

    /// <summary>-1 for none.</summary>
    public int soundOnButtonClick = 12;

    /// <summary>The name of one of the controls that does the same as the button.</summary>
    public string key = "";

    public Button? ButtonObject => button;

    public virtual void OnClick() => pressEffect.Run(button!.Transform, OnTweenComplete);

    /// <summary>The button's work.</summary>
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
