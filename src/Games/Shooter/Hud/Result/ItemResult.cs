namespace Vrex.UI;

/// <summary>One value of the player's statistics, with its name.</summary>
public class ItemResult : UIBase, IUIItem
{
    public StatisticParameter Parameter { get; set; } = StatisticParameter.None;
    public Label label = null!, value = null!;

    public int ID { get; set; }
    public UIItemType ItemType => UIItemType.ItemResult;

    public void Initialize(params object?[] parameters) { }

    public void Set(string text) => Set(() => text);

    /// <summary>Sets a value that contains translated text. The function is called again when the language changes.</summary>
    public void Set(Func<string> text)
    {
        label.SetText(() => $"statistic_{Parameter}".Translate().ToUpperLocalized());
        value.SetText(text);
    }

    public void Move(int index) => this.PutInRow(index);

    public void DestroySelf() => Object.Destroy();
}
