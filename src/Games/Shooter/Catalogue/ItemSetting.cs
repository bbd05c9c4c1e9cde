namespace Vrex.UI;

/// <summary>Row with a name and a value, for example a weapon's damage.</summary>
public class ItemSetting : UIBase, IUIItem
{
    public int ID { get; set; }
    public Label? key, value;

    public UIItemType ItemType => UIItemType.ItemSetting;

    /// <param name="parameters">Index of the row, then either a setting and its value or the keys of two texts.</param>
    public void Initialize(params object?[] parameters)
    {
        var words = parameters.Str();
        var setting = parameters.Get<SettingName>(0);
        var isNumber = string.IsNullOrEmpty(words);
        Move(parameters.Int());
        key?.SetText(() => (isNumber ? $"i{setting}" : words!).Translate());
        value?.SetText(() => (isNumber ? parameters.Get<Clamper>(0)?.ToString(setting) : parameters.Get<string>(1)?.Translate()) ?? "");
    }

    public void Move(int index) => Transform.Offset = new(0, -Height * index);
    public void DestroySelf() => Object.Destroy();
}
