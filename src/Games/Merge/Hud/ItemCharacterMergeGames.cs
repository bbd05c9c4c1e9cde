namespace Vrex;

/// <summary>A characteristic of a ship: what it is called, and how large it is.</summary>
public class ItemCharacterMergeGames : UIBase, IUIItem
{
    public Label? characterName;
    public Label? characterValueCaption;

    /// <summary>Shows the value between the ends that the template gives it.</summary>
    public Slider? characterSlider;

    /// <summary>Shows that the player can't have this yet.</summary>
    public Transform? unavailablePlacer;

    public UIItemType ItemType => UIItemType.ItemCharacterView;

    /// <summary>Takes the key of the name, the value as a float, whether it is out of reach, and the key of what follows the value.</summary>
    public void Initialize(params object?[] parameters)
    {
        characterName?.Text = (parameters.Get<string>(0) ?? "").Translate();
        characterSlider?.Value = parameters.Get<float>(0);
        unavailablePlacer?.Object.Active = parameters.Get<bool>(0);
        characterValueCaption?.SetText(() => parameters.Get<float>(0).ToFormatNumber() + (parameters.Get<string>(1) ?? "").Translate());
    }

    public void DestroySelf() => Object.Destroy();
}
