namespace Vrex;

/// <summary>What shows when somebody joins, around the leader, or when a crowd is defeated.</summary>
public class ReferenceEffectCrowd : ReferenceObjectCrowd
{
    /// <summary>Its number in the effects service.</summary>
    public int EffectId { get; set; } = -1;

    public ReferenceEffectCrowd() => type = ReferenceType.Effects;

    public override void OnLoaded()
    {
        base.OnLoaded();
        if (icon == "") icon = "UI/Icons/Effects/" + id;
    }
}

/// <summary>All effects that the player can choose from.</summary>
public class ReferenceEffectsCrowd : ReferenceList<ReferenceEffectCrowd>;

/// <summary>What the player has of an effect.</summary>
public class DataEffectCrowd : DataObjectCrowd
{
    public DataEffectCrowd(string id, IReference reference) : base(id, reference) { }

    public DataEffectCrowd(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceEffectCrowd? Reference => base.Reference as ReferenceEffectCrowd;
}

/// <summary>What the player has of all effects.</summary>
public class DataEffectsCrowd : DataObjectsCrowd
{
    public override ReferenceType ReferenceType => ReferenceType.Effects;
    public new DataEffectCrowd? Current { get => base.Current as DataEffectCrowd; set => base.Current = value; }

    public override Data Create(IReference record) => new DataEffectCrowd(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataEffectCrowd(dictionary);

    public new DataEffectCrowd? GetCurrent(ObjectGroup group) => base.GetCurrent(group) as DataEffectCrowd;
    public new DataEffectCrowd? GetRandom(ObjectGroup group) => base.GetRandom(group) as DataEffectCrowd;
}
