namespace Vrex;

/// <summary>Whether the player has a skin, and whether the ball wears it.</summary>
public class DataUnitSplat : Data
{
    public DataUnitSplat(string id, IReference reference) : base(id, reference) => IsCurrent = IsOwn = ((ReferenceUnitSplat)reference).IsDefault;

    public DataUnitSplat(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] public bool IsCurrent { get; set; }
    [Saved] public bool IsOwn { get; set; }
    public override ReferenceUnitSplat? Reference => base.Reference as ReferenceUnitSplat;

    /// <summary>Tells nobody.</summary>
    public void SetCurrent(bool value) => IsCurrent = value;
}

/// <summary>The player's skins.</summary>
public class DataUnitsSplat : DataCollection
{
    /// <summary>What the ball of the running game wears.</summary>
    public static DataUnitSplat? Worn => ExtensionsBase.GetDatas<DataUnitsSplat>(ReferenceType.Units)?.Current;

    public override ReferenceType ReferenceType => ReferenceType.Units;

    /// <summary>The first that counts as current. Once one is chosen, no other does.</summary>
    public DataUnitSplat? Current
    {
        get => Items.Cast<DataUnitSplat>().FirstOrDefault(skin => skin.IsCurrent);
        set
        {
            foreach (var skin in Items.Cast<DataUnitSplat>()) skin.SetCurrent(skin == value);
            Send();
        }
    }

    public override Data Create(IReference record) => new DataUnitSplat(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataUnitSplat(dictionary);

    /// <summary>If the worn skin is no longer made, the first of the player's own steps in, and not one that has just come.</summary>
    public override void Init()
    {
        var own = Current == null ? Items.Cast<DataUnitSplat>().FirstOrDefault(skin => skin.IsOwn) : null;
        base.Init();
        if (own != null) Current = own;
    }
}
