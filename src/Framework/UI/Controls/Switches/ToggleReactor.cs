namespace Vrex;

/// <summary>Reports to a <see cref="ToggleContainer"/> when a toggle is selected.</summary>
public class ToggleReactor : UIBase
{
    /// <summary>The toggle. If null, the one on the same object.</summary>
    public Toggle? toggle;

    /// <summary>Position of the toggle in its group.</summary>
    public int Index { get; set; }
    public ToggleContainer? Container { get; set; }

    /// <summary>Tells the group that this toggle was selected. Does nothing if it is not checked.</summary>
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
