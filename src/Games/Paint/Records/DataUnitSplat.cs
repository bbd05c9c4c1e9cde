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

    /// <summary>Without a skin, as when the worn one is no longer made, the ball would be invisible.</summary>
    public override void Init()
    {
        base.Init();
        Current ??= Items.Cast<DataUnitSplat>().FirstOrDefault(skin => skin.IsOwn);
    }
}
