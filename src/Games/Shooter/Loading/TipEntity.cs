namespace Vrex.UI;

/// <summary>A tip shown while a map loads.</summary>
public class TipEntity : ITipEntity
{
    static TipEntity() => Resources.Register([".json"], CatalogueLoader.ReadNamed<TipEntity>((tip, name) => tip.Name = name));

    public int ID { get; set; } = -1;
    public string Title { get; set; } = "";
    public float TimeToReading { get; set; } = 5;
    public int Level { get; set; }
    public string Icon { get; set; } = "";
    public string Description { get; set; } = "";
    public TipType Type { get; set; } = TipType.None;
    public UIItemType ItemType { get; set; } = UIItemType.ItemTip;

    /// <summary>Name of the tip's file.</summary>
    public string Name { get; private set; } = "";
}

public interface ITipEntity : IEntity
{
    TipType Type { get; set; }

    /// <summary>Key of the tip's text.</summary>
    string Title { get; set; }

    int Level { get; set; }

    /// <summary>Seconds for which the tip stays.</summary>
    float TimeToReading { get; set; }
}

/// <summary>Subject of a tip.</summary>
public enum TipType { None = -1, Weapon = 0, Map = 1, Ability = 2, Shop = 3 }
