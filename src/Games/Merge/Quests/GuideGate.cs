namespace Vrex;

/// <summary>Locks a link of the guide until its feature has opened. Shows the rank or the ship level that opens the feature.</summary>
public class GuideGate : UIBase
{
    /// <summary>Id of the feature.</summary>
    public string dataId = "";

    /// <summary>Whether the feature needs a rank of the player. If not, it needs a ship of a certain level.</summary>
    public bool countsRank;

    public Button button = null!;
    public Image icon = null!;
    public SceneObject locked = null!;

    /// <summary>Says which rank or ship opens the feature.</summary>
    public Label needed = null!;

    protected override void OnEnabled()
    {
        if (GetData<DataFeatureMerge>(ReferenceType.Features, dataId) is not { Reference.requirement.unitLevel: var level } feature) return;
        var isOpen = feature.Show || !countsRank && feature.Opened(Payer!);
        button.Interactable = isOpen;
        locked.Active = icon.Greyed = !isOpen;
        needed.SetText(() => (countsRank ? "guide_from_rank" : "guide_from_ship").Translate(level));
    }
}
