namespace Vrex;

/// <summary>What all people of a crowd look like.</summary>
public class ReferenceUnitCrowd : ReferenceObjectCrowd
{
    /// <summary>In a crowd, from close by, and as a statuette.</summary>
    public Mesh? Mesh { get; set; }
    public Mesh? MeshHQ { get; set; }
    public Mesh? MeshNA { get; set; }

    /// <summary>Without one it is worn in the team's colour.</summary>
    public Material? Material { get; set; }

    /// <summary>Those wear it who belong to nobody.</summary>
    [Saved] public bool IsNeutral { get; set; }

    public ReferenceUnitCrowd() => type = ReferenceType.Units;
}

/// <summary>All skins.</summary>
public class ReferenceUnitsCrowd : ReferenceList<ReferenceUnitCrowd>;

/// <summary>What the player has of a skin.</summary>
public class DataUnitCrowd : DataObjectCrowd
{
    public DataUnitCrowd(string id, IReference reference) : base(id, reference) { }

    public DataUnitCrowd(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceUnitCrowd? Reference => base.Reference as ReferenceUnitCrowd;

    public override bool CheckPay(IPrice? price, IPayer payer, long count) => price?.Check(payer, 1) ?? false;
}

/// <summary>What the player has of all skins.</summary>
public class DataUnitsCrowd : DataObjectsCrowd
{
    public override ReferenceType ReferenceType => ReferenceType.Units;
    public new DataUnitCrowd? Current { get => base.Current as DataUnitCrowd; set => base.Current = value; }
    public new DataUnitCrowd? Random => base.Random as DataUnitCrowd;
    public DataUnitCrowd? Neutral => field ??= Items.OfType<DataUnitCrowd>().FirstOrDefault(skin => skin.Reference is { IsNeutral: true });

    public override Data Create(IReference record) => new DataUnitCrowd(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataUnitCrowd(dictionary);

    /// <summary>One that is not among these; nothing if all are.</summary>
    public DataUnitCrowd? GetRandom(List<DataUnitCrowd> inScene) => base.GetRandom([.. inScene]) as DataUnitCrowd;
}
