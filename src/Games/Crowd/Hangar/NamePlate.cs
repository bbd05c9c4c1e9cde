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

/// <summary>Holds the counter of the player's coins.</summary>
public class Purse : UIBase
{
    public string resourceId = "resources.gold";

    protected override void OnFirstFrame() => UIItemType.ItemResource.Create(Transform, GetData<DataResource>(ReferenceType.Resources, resourceId));
}
