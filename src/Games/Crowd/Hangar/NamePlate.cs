namespace Vrex.UI.CROWD;

/// <summary>The player's name and rank, and the way to the next rank.</summary>
public class NamePlate : UIBase
{
    public Label nick = null!, rankName = null!;
    public Image rankIcon = null!, progress = null!;

    /// <summary>None of it changes while the hangar is in sight.</summary>
    protected override void OnEnabled()
    {
        nick.Text = GetData<DataString>(ReferenceType.Strings, "strings.login")?.Value ?? "";
        if (RankSystem?.Current is not { } rank) return;
        rankName.Text = rank.Name.Translate();
        rankIcon.Show(rank.Icon);
        progress.Amount = rank.Expa is { } way && way.max > way.min ? way.Percent : 1;
    }
}
