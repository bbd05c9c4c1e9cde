namespace Vrex;

/// <summary>Reports to a <see cref="ToggleContainer"/> when a toggle is selected.</summary>
public class ToggleReactor : UIBase
{
    /// <summary>The toggle. If null, the one on the same object.</summary>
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
