namespace Vrex;

/// <summary>Configuration of a visual effect that the player can choose for recruiting, for defeating a crowd, or permanently around the leader.</summary>
public class ReferenceEffectCrowd : ReferenceObjectCrowd
{
    /// <summary>The effect's number in the effects service, or -1.</summary>
    public int EffectId { get; set; } = -1;

    public ReferenceEffectCrowd() => type = ReferenceType.Effects;

    public override void OnLoaded()
    {
        base.OnLoaded();
        if (icon == "") icon = "UI/Icons/Effects/" + id;
    }
}

/// <summary>Configuration of all effects that the player can choose from.</summary>
public class ReferenceEffectsCrowd : ReferenceList<ReferenceEffectCrowd>;

/// <summary>Saved state of an effect.</summary>
public class DataEffectCrowd : DataObjectCrowd
{
    public DataEffectCrowd(string id, IReference reference) : base(id, reference) { }

    public DataEffectCrowd(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceEffectCrowd? Reference => base.Reference as ReferenceEffectCrowd;
}

/// <summary>Saved state of all effects.</summary>
public class DataEffectsCrowd : DataObjectsCrowd
{
    public override ReferenceType ReferenceType => ReferenceType.Effects;

    /// <summary>The first selected effect, whatever its occasion. Use <see cref="GetCurrent"/> for the effect of one occasion.</summary>
    public new DataEffectCrowd? Current { get => base.Current as DataEffectCrowd; set => base.Current = value; }

    public override Data Create(IReference record) => new DataEffectCrowd(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataEffectCrowd(dictionary);

    public new DataEffectCrowd? GetCurrent(ObjectGroup group) => base.GetCurrent(group) as DataEffectCrowd;
    public new DataEffectCrowd? GetRandom(ObjectGroup group) => base.GetRandom(group) as DataEffectCrowd;
}
