namespace Vrex.UI.CROWD;

/// <summary>Shows the player's name, rank, and progress to the next rank in the main menu.</summary>
public class NamePlate : UIBase
{
    /// <summary>Names of the player and of the player's rank.</summary>
    public Label nick = null!, rankName = null!;

    public Image rankIcon = null!, progress = null!;

    /// <summary>Updates the texts each time the menu appears. They can't change while it is visible.</summary>
    protected override void OnEnabled()
    {
        nick.Text = GetData<DataString>(ReferenceType.Strings, "strings.login")?.Value ?? "";
        if (RankSystem?.Current is not { } rank) return;
        rankName.Text = rank.Name.Translate();
        rankIcon.Show(rank.Icon);
        progress.Amount = rank.Expa is { } way && way.max > way.min ? way.Percent : 1;
    }
}
