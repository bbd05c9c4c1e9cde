namespace Vrex;

public partial class ItemUnitMergeGames
{
    const float RimWidth = 7;

    /// <summary>Where the light of a partner comes from.</summary>
    public Transform effectParent = null!;

    /// <summary>Surrounds the ship of a partner.</summary>
    public Image rim = null!;
    public int effectMergeHighlighter = 13;

    Transform? highlighter;

    void PrepareHighlighter()
    {
        effectParent.Object.Active = rim.Object.Active = false;
        highlighter = Effects?.Play(effectMergeHighlighter, effectParent.Position, Quaternion.Identity);
        highlighter?.SetParent(effectParent, stay: false);
        if (highlighter != null) highlighter.LocalPosition = new(0, 0, -5);
    }

    /// <summary>Shows with which units the dragged one could merge.</summary>
    void OnSetDraggable(IDraggableObject? draggable)
    {
        if (DataSlot.State != UnitState.Normal || draggable == this) return;
        var isPartner = draggable is ItemUnitMergeGames dragged && dragged.currentLevel == currentLevel;
        if (isPartner) rim.Picture = Icon?.Silhouette(RimWidth);
        effectParent.Object.Active = rim.Object.Active = isPartner;
    }
}
