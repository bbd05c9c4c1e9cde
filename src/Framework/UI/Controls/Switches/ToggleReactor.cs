namespace Vrex;

/// <summary>Tells the container of its toggle when that is chosen.</summary>
public class ToggleReactor : UIBase
{
    /// <summary>The one beside this component, if nothing is said.</summary>
    public Toggle? toggle;

    public int Index { get; set; }
    public ToggleContainer? Container { get; set; }

    public void Select()
    {
        if (toggle is { Checked: true }) Container?.Select(Index);
    }

    protected override void Init()
    {
        toggle ??= Get<Toggle>();
        toggle?.Changed.Add(Select);
    }
}
