namespace Vrex;

/// <summary>
/// Dresses a character with one child object for each part of the body, and with a skin. The player's character wears what
/// the player chose, all others get random looks.
/// </summary>
public class CustomizationToon : DescribedBehaviour, ISubscriber
{
    /// <summary>Object whose children are the looks. By default the component's own object. The name of a child must contain the name of its part of the body.</summary>
    public Transform? root;

    /// <summary>Parts of the body that have looks.</summary>
    public List<CustomizeType> customizationParameters = [CustomizeType.Head, CustomizeType.Body, CustomizeType.Extra, CustomizeType.Legs];

    /// <summary>Skins to choose from; null until they are set.</summary>
    public List<UnitSkin>? skins;

    /// <summary>Whether this is the player's character, whose looks are saved.</summary>
    public bool isMine;

    int currentSkin = -1;

    public Transform Root => root ??= Transform;
    public List<ICustomizationSlot> Slots { get; private set; } = [];
    public Dictionary<CustomizeType, CustomizationSlot> DictionarySlots { get; set; } = [];

    /// <summary>Whether the looks have been found.</summary>
    public bool Inited => Slots.Count > 0;
    public UnitSkin? Skin => skins?.ElementAtOrDefault(currentSkin);

    /// <summary>Meshes that a skin may change.</summary>
    public List<MeshView> Materials => field ??= Root.Object.GetAllBelow<MeshView>(evenInactive: true);

    /// <summary>Adds the skins to choose from, and puts on the one that the player saved.</summary>
    public void SetValues(IReadOnlyList<UnitSkin> skins, bool isMine)
    {
        this.isMine = isMine;
        (this.skins ??= []).AddRange(skins);
        Log.Info($"{Object.Name} - set skins: {skins.Count}", this);
        SetSkin(SaveKey.Skin.Get(0) is var stored and >= 0 && stored < skins.Count ? stored : 0);
    }

    /// <summary>Finds the looks of each part and chooses one: the saved look for the player's character, otherwise a random one.</summary>
    public void Init()
    {
        Slots = [];
        DictionarySlots = [];
        foreach (var part in customizationParameters)
            foreach (var child in Root.Children.Where(child => child.Object.Name.Contains($"{part}", StringComparison.OrdinalIgnoreCase)))
                SlotOf(part).Add(new CustomizationItem(child.Object.Name.ToLowerInvariant(), child), child.Object.Active);
        foreach (var slot in Slots)
            if (isMine) slot.Load();
            else slot.Randomize();
        if (!isMine) SetSkin(GameRandom.Generator.Next(skins?.Count ?? 0));
        SendToUI(Message.ItemsInited, Slots);
    }

    /// <summary>Puts on the next skin, or the previous one for -1. Past the last one comes the first.</summary>
    public void NextSkin(int direction)
    {
        var next = currentSkin + direction;
        var count = skins?.Count ?? 0;
        SetSkin(next < 0 ? count - 1 : next >= count ? 0 : next);
    }

    public void SetSkin(int index)
    {
        if (skins is not [_, ..])
        {
            Log.Error(skins == null ? $"{Object.Name} - Skins is Null!" : $"{Object.Name} - Skins count is 0!", this);
            return;
        }
        var skin = skins[currentSkin = index];
        Materials.ForEach(skin.Tint);
        Log.Info("SkinSet", this);
        SendToUI(Message.SkinSet, skin);
        if (isMine) SaveKey.Skin.Set(index);
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.NextSkin) NextSkin(parameters.Int());
    }

    protected override void OnFirstFrame()
    {
        if (!Inited) Init();
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
    }

    CustomizationSlot SlotOf(CustomizeType part)
    {
        if (DictionarySlots.TryGetValue(part, out var known)) return known;
        var slot = new CustomizationSlot(part, isMine);
        Slots.Add(slot);
        DictionarySlots[part] = slot;
        return slot;
    }
}

/// <summary>Two materials for a character: one for its meshes tagged "Suit", and one for those tagged "Complexion".</summary>
public sealed class UnitSkin
{
    /// <summary>Text key of the skin's name.</summary>
    public string title = "";

    /// <summary>Materials of the meshes tagged "Suit" and "Complexion".</summary>
    public Material suit = Material.Default, complexion = Material.Default;

    static UnitSkin() => Resources.Register([".json"], ContentData.ReadRecord<UnitSkin>);

    public override string ToString() => title;

    /// <summary>Gives a mesh the material for its tag. A mesh with another tag stays as it is.</summary>
    public void Tint(MeshView view) => view.Material = view.Object.Tag switch { "Suit" => suit, "Complexion" => complexion, _ => view.Material };
}
