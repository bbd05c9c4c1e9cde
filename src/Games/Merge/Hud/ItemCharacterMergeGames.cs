namespace Vrex;

/// <summary>Shows one property of a ship, such as its earnings, with name and value.</summary>
public class ItemCharacterMergeGames : UIBase, IUIItem
{
    public Label? characterName;
    public Label? characterValueCaption;

    /// <summary>Bar for the value. Its range comes from the template.</summary>
    public Slider? characterSlider;

    /// <summary>Shown if the ship is not available to the player yet.</summary>
    public Transform? unavailablePlacer;

    public UIItemType ItemType => UIItemType.ItemCharacterView;

    /// <summary>Sets up the view. Parameters: key of the name, value as a float, whether the ship is unavailable, and key of the unit after the value.</summary>
    public void Initialize(params object?[] parameters)
    {
        characterName?.Text = (parameters.Get<string>(0) ?? "").Translate();
        characterSlider?.Value = parameters.Get<float>(0);
        unavailablePlacer?.Object.Active = parameters.Get<bool>(0);
        characterValueCaption?.SetText(() => parameters.Get<float>(0).ToFormatNumber() + (parameters.Get<string>(1) ?? "").Translate());
    }

    public void DestroySelf() => Object.Destroy();
}
