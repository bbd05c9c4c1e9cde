namespace Vrex;

/// <summary>The entry of a piece of clothing.</summary>
public class ItemEntity : IItemEntity
{
    public string title = "";
    public int id;
    public UIItemType type = UIItemType.None;
    public string description = "", icon = "";
    public string prefabBase = "", prefabBattle = "";
    public Settings? settings;
    public CustomizeType customizeType;

    public string Name { get => title; set => title = value; }
    public int ID { get => id; set => id = value; }
    public UIItemType ItemType { get => type; set => type = value; }
    public string Description { get => description; set => description = value; }
    public string Icon { get => icon; set => icon = value; }
    public string PrefabBase { get => prefabBase; set => prefabBase = value; }
    public string PrefabBattle { get => prefabBattle; set => prefabBattle = value; }
    public Settings? Settings { get => settings; set => settings = value; }
    public CustomizeType CustomizeType => customizeType;
    public string Subfolder => $"{customizeType}";
}

/// <summary>An entry that dresses a part of a soldier.</summary>
public interface IItemEntity : IPrefabEntity
{
    CustomizeType CustomizeType { get; }
}
