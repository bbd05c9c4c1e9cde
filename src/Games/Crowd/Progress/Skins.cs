namespace Vrex;

/// <summary>Configuration of a skin, which everybody in a crowd wears.</summary>
public class ReferenceUnitCrowd : ReferenceObjectCrowd
{
    /// <summary>The simple mesh, used during a match.</summary>
    public Mesh? Mesh { get; set; }

    /// <summary>The detailed mesh for close views.</summary>
    public Mesh? MeshHQ { get; set; }

    /// <summary>The mesh of the skin's statuette.</summary>
    public Mesh? MeshNA { get; set; }

    /// <summary>The skin's own material. If null, the team's material is used.</summary>
    public Material? Material { get; set; }

    /// <summary>Whether strollers wear this skin.</summary>
    [Saved] public bool IsNeutral { get; set; }

    public ReferenceUnitCrowd() => type = ReferenceType.Units;
}

/// <summary>Configuration of all skins.</summary>
public class ReferenceUnitsCrowd : ReferenceList<ReferenceUnitCrowd>;

/// <summary>Saved state of a skin.</summary>
public class DataUnitCrowd : DataObjectCrowd
{
    public DataUnitCrowd(string id, IReference reference) : base(id, reference) { }

    public DataUnitCrowd(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceUnitCrowd? Reference => base.Reference as ReferenceUnitCrowd;

    public override bool CheckPay(IPrice? price, IPayer payer, long count) => price?.Check(payer, 1) ?? false;
}

/// <summary>Saved state of all skins.</summary>
public class DataUnitsCrowd : DataObjectsCrowd
{
    public override ReferenceType ReferenceType => ReferenceType.Units;
    public new DataUnitCrowd? Current { get => base.Current as DataUnitCrowd; set => base.Current = value; }
    public new DataUnitCrowd? Random => base.Random as DataUnitCrowd;
    public DataUnitCrowd? Neutral => field ??= Items.OfType<DataUnitCrowd>().FirstOrDefault(skin => skin.Reference is { IsNeutral: true });

    public override Data Create(IReference record) => new DataUnitCrowd(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataUnitCrowd(dictionary);

    /// <summary>Returns a random skin that is not in the list, or null if all are.</summary>
    public DataUnitCrowd? GetRandom(List<DataUnitCrowd> inScene) => base.GetRandom([.. inScene]) as DataUnitCrowd;
}
