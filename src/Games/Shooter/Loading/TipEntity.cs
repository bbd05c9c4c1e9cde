namespace Vrex.UI;

/// <summary>Something to read while a map loads.</summary>
public class TipEntity : ITipEntity
{
    static TipEntity() => Resources.Register([".json"], Entries.ReadNamed<TipEntity>((tip, name) => tip.Name = name));

    public int id = -1;
    public string title = "";
    public float timeToReading = 5;
    public int level;
    public string icon = "", description = "";
    public TipType type = TipType.None;
    public UIItemType itemType = UIItemType.ItemTip;

    /// <summary>That of its file.</summary>
    public string Name { get; private set; } = "";
    public int ID { get => id; set => id = value; }
    public string Title { get => title; set => title = value; }
    public float TimeToReading { get => timeToReading; set => timeToReading = value; }
    public int Level { get => level; set => level = value; }
    public string Icon { get => icon; set => icon = value; }
    public TipType Type { get => type; set => type = value; }
    public string Description => description;
    public UIItemType ItemType => itemType;
}

public interface ITipEntity : IEntity
{
    TipType Type { get; set; }

    /// <summary>The key of its text.</summary>
    string Title { get; set; }
    int Level { get; set; }

    /// <summary>Seconds until the next one.</summary>
    float TimeToReading { get; set; }
}

/// <summary>What a tip is about.</summary>
public enum TipType { None = -1, Weapon = 0, Map = 1, Ability = 2, Shop = 3 }
