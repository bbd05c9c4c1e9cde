namespace Vrex;

/// <summary>Locks a way of the guide until the part of the game behind it has opened, and says what opens it.</summary>
public class GuideGate : UIBase
{
    public string dataId = "";

    /// <summary>The feature's level is a rank of the player, not that of a ship.</summary>
    public bool countsRank;

    public Button button = null!;
    public Image icon = null!;
    public SceneObject locked = null!;
    public Label needed = null!;

    protected override void OnEnabled()
    {
        if (GetData<DataFeatureMerge>(ReferenceType.Features, dataId) is not { Reference.requirement.unitLevel: var level } feature) return;
        var isOpen = feature.Show || !countsRank && feature.Opened(Payer!);
        button.Interactable = isOpen;
        locked.Active = icon.Greyed = !isOpen;
        needed.SetText(() => string.Format((countsRank ? "guide_from_rank" : "guide_from_ship").Translate(), level));
    }
}
