using System.Globalization;

namespace Vrex;

/// <summary>Shows which ship the player must have had before another one can be bought.</summary>
public class ItemRequirementViewMergeGames : UIBase, IUIItem
{
    public Label levelText = null!;
    public Image unitIcon = null!;

    public UIItemType ItemType => UIItemType.ItemRequirement;

    /// <summary>Sets up the view. Parameter: the <see cref="RequirementUnitLevel"/> to show.</summary>
    public void Initialize(params object?[] parameters)
    {
        if (parameters.Get<RequirementUnitLevel>(0) is not { } requirement) return;
        if (requirement.ReferenceUnit is { } unit)
        {
            Object.Name = $"{ItemType}[{unit.Id}]";
            unitIcon.Picture = Resources.Load<Picture>(requirement.GetIcon("hidden", "")) ?? unitIcon.Picture;
        }
        UpdateItem(requirement);
    }

    public void DestroySelf() => Object.Destroy();

    public void UpdateItem(RequirementUnitLevel requirement) => SetValue(requirement.unitLevel.ToString(CultureInfo.InvariantCulture));

    public void SetValue(string text) => levelText.Text = text;
}
