namespace Vrex;

/// <summary>Dresses a figure: one of its children for each part of the body, and a skin. The player's as he chose, all others by chance.</summary>
public class CustomizationToon : DescribedBehaviour, ISubscriber
{
    /// <summary>Whose children are the looks: its own object, unless told. A child is for each part whose name stands in its own.</summary>
    public Transform? root;
    public List<CustomizeType> customizationParameters = [CustomizeType.Head, CustomizeType.Body, CustomizeType.Extra, CustomizeType.Legs];
    public List<UnitSkin>? skins;
    public bool isMine;

    int currentSkin = -1;

    public Transform Root => root ??= Transform;
    public List<ICustomizationSlot> Slots { get; private set; } = [];
    public Dictionary<CustomizeType, CustomizationSlot> DictionarySlots { get; set; } = [];
    public bool Inited => Slots.Count > 0;
    public UnitSkin? Skin => skins?.ElementAtOrDefault(currentSkin);

    /// <summary>All that a skin may tint.</summary>
    public List<MeshView> Materials => field ??= Root.Object.GetAllBelow<MeshView>(evenInactive: true);

    public void SetValues(IReadOnlyList<UnitSkin> skins, bool isMine)
    {
        this.isMine = isMine;
        (this.skins ??= []).AddRange(skins);
        Log.Info($"{Object.Name} - set skins: {skins.Count}", this);
        SetSkin(SaveKey.Skin.Get(0) is var stored and >= 0 && stored < skins.Count ? stored : 0);
    }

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
        if (!isMine) SetSkin(GameRandom.Source.Next(skins?.Count ?? 0));
        SendToUI(Message.ItemsInited, Slots);
    }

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

/// <summary>Two tints for a figure: of its meshes that are tagged "Suit", and of those tagged "Complexion".</summary>
public sealed class UnitSkin
{
    /// <summary>The key of a text.</summary>
    public string title = "";
    public Material suit = Material.Default, complexion = Material.Default;

    static UnitSkin() => Resources.Register([".json"], ContentData.ReadRecord<UnitSkin>);

    public override string ToString() => title;

    public void Tint(MeshView view) => view.Material = view.Object.Tag switch { "Suit" => suit, "Complexion" => complexion, _ => view.Material };
}
