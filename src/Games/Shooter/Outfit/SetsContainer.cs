namespace Vrex;

/// <summary>Contains the ready-made outfits of a scene. Does not register itself as a service; that needs a call.</summary>
public class SetsContainer : StaticBehaviour, ISetsContainer
{
    public CloakSet[] Sets { get; set; } = [];

    public override StaticType StaticType => StaticType.SetsContainer;
    public override string Description { get => "[SetsContainer] "; set { } }

    protected override void OnCreated() { }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        if (UI is { } hub) AddSubscriber(hub);
    }
}

/// <summary>Provides the ready-made outfits of a scene.</summary>
public interface ISetsContainer : IStatic
{
    CloakSet[] Sets { get; }
}

/// <summary>Articles that form one outfit.</summary>
public class CloakSet : SenderBehaviour, ICloakSet
{
    public ShopEntity[] elements = [];

    /// <summary>Name of the outfit's picture. No window shows it yet.</summary>
    public string SetsIcon { get; set; } = "";

    /// <summary>Colour of the outfit. No window shows it yet.</summary>
    public Color SetsColor { get; set; } = Color.White;

    /// <summary>Articles of the outfit.</summary>
    public ShopEntity[] ElementsSet { get => elements; set => elements = value; }
}

/// <summary>Ready-made outfit with its picture and colour.</summary>
public interface ICloakSet : ISender
{
    ShopEntity[] ElementsSet { get; set; }
    string SetsIcon { get; }
    Color SetsColor { get; }
}
