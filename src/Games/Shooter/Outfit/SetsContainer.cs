namespace Vrex;

/// <summary>Holds the ready-made outfits of its scene. It registers only when it is told to.</summary>
public class SetsContainer : StaticBehaviour, ISetsContainer
{
    public CloakSet[] sets = [];

    public override StaticType StaticType => StaticType.SetsContainer;
    public override string Description { get => "[SetsContainer] "; set { } }
    public CloakSet[] Sets => sets;

    protected override void OnCreated() { }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        if (UI is { } hub) AddSubscriber(hub);
    }
}

public interface ISetsContainer : IStatic
{
    CloakSet[] Sets { get; }
}

/// <summary>Articles that make one outfit.</summary>
public class CloakSet : SenderBehaviour, ICloakSet
{
    public ShopEntity[] elements = [];
    public string setsIcon = "";
    public Color setsColor = Color.White;

    public ShopEntity[] ElementsSet { get => elements; set => elements = value; }
    public string SetsIcon => setsIcon;
    public Color SetsColor => setsColor;
}

public interface ICloakSet : ISender
{
    ShopEntity[] ElementsSet { get; set; }
    string SetsIcon { get; }
    Color SetsColor { get; }
}
