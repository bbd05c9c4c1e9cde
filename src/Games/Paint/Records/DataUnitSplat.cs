namespace Vrex;

/// <summary>The player's data for one skin: whether he owns it and whether the ball uses it.</summary>
public class DataUnitSplat : Data
{
    public DataUnitSplat(string id, IReference reference) : base(id, reference) => IsCurrent = IsOwn = ((ReferenceUnitSplat)reference).IsDefault;

    public DataUnitSplat(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] public bool IsCurrent { get; set; }
    [Saved] public bool IsOwn { get; set; }
    public override ReferenceUnitSplat? Reference => base.Reference as ReferenceUnitSplat;

    /// <summary>Sets <see cref="IsCurrent"/> without notifying subscribers.</summary>
    public void SetCurrent(bool value) => IsCurrent = value;
}

/// <summary>The player's skins.</summary>
public class DataUnitsSplat : DataCollection
{
    /// <summary>The skin that the ball currently uses; null if there is none.</summary>
    public static DataUnitSplat? Worn => ExtensionsBase.GetDatas<DataUnitsSplat>(ReferenceType.Units)?.Current;

    public override ReferenceType ReferenceType => ReferenceType.Units;

    /// <summary>The selected skin; null if there is none. Selecting a skin deselects all others.</summary>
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

    /// <summary>
    /// Updates the skins from the game's records. If the selected skin no longer exists, the first one that the player
    /// already owned is selected.
    /// </summary>
    public override void Init()
    {
        var own = Current == null ? Items.Cast<DataUnitSplat>().FirstOrDefault(skin => skin.IsOwn) : null;
        base.Init();
        if (own != null) Current = own;
    }
}
