namespace Vrex;

/// <summary>Saved height of the player's tower.</summary>
public class DataTowerHero : Data
{
    public DataTowerHero(string id, IReference reference) : base(id, reference) { }

    public DataTowerHero(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceTowerHero Reference => (ReferenceTowerHero)base.Reference!;

    /// <summary>Number of storeys already built.</summary>
    [Saved(Min = 0, Max = int.MaxValue)] public long Level { get; set; }

    /// <summary>The storey to build next, or the last one if all are built.</summary>
    public ReferenceTowerGradeHero CurrentGrade => GradeAt(Level);

    public ReferenceTowerGradeHero NextGrade => GradeAt(Level + 1);

    /// <summary>Whether all storeys are built.</summary>
    public bool Max => Level >= Grades.Count;

    /// <summary>The storeys already built.</summary>
    public IEnumerable<ReferenceTowerGradeHero> Built => Grades.Where(grade => grade.Order < Level);

    List<ReferenceTowerGradeHero> Grades => Reference.grades.items;

    public bool Upgraded(ReferenceTowerGradeHero grade) => grade.Order < CurrentGrade.Order;

    /// <summary>Whether a storey is already built or the next to build.</summary>
    public bool Unlocked(ReferenceTowerGradeHero grade) => grade.Order <= CurrentGrade.Order;

    /// <summary>Whether a storey is unlocked and the player can pay for it.</summary>
    public bool Available(ReferenceTowerGradeHero grade, IPayer payer) => Unlocked(grade) && grade.price.Check(payer, 1);

    /// <summary>Pays for the next storey and builds it. Returns false if there is none or the player can't pay.</summary>
    public bool Upgrade(IPayer payer)
    {
        if (Max || !CurrentGrade.price.Pay(payer, null, 1)) return false;
        Level++;
        Send();
        return true;
    }

    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        Level += (long)price.GetAmount(payer, 1);
        Send();
        return true;
    }

    ReferenceTowerGradeHero GradeAt(long level) => Grades[(int)Math.Min(level, Grades.Count - 1)];
}

public class DataTowersHero : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Towers;

    public override Data Create(IReference record) => new DataTowerHero(FreeId, record);

    public override Data Create(Dictionary<string, object?> dictionary) => new DataTowerHero(dictionary);
}
