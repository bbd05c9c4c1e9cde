namespace Vrex;

/// <summary>Player's grade of one permanent bonus.</summary>
public class DataPermanentBonus : Data
{
    public DataPermanentBonus(string id, IReference reference) : base(id, reference) { }

    public DataPermanentBonus(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Level of the current grade; 0 for a new player.</summary>
    [Saved(Min = 0, Max = 10_000)] public long Grade { get; set; }

    public override ReferencePermanentBonus? Reference => base.Reference as ReferencePermanentBonus;

    /// <summary>Grade that the player has. Null with a log entry if there is none, as for many bonuses before the first purchase.</summary>
    public ReferenceBonusGrade? CurrentGrade
    {
        get
        {
            var grade = OfLevel(Grade);
            if (grade is null) Log.Error($"Try to get empty Grade with key {Grade} from ReferenceBonusGrade {ReferenceId}");
            return grade;
        }
    }

    /// <summary>Grade that the player can buy next, or null at the highest grade.</summary>
    public ReferenceBonusGrade? NextGrade => OfLevel(Grade + 1);

    /// <summary>Returns a setting of the current grade. 0 if there is no such grade: many bonuses start with the first purchase.</summary>
    public override float GetBonus(SettingName settingName) => OfLevel(Grade)?.settings.ValueOf(settingName) ?? 0;

    /// <summary>Buys the next grade.</summary>
    public virtual bool Buy(IPayer payer)
    {
        if (NextGrade?.price.Pay(payer, null, 1) != true) return false;
        Grade++;
        Send();
        return true;
    }

    /// <summary>Raises the grade by the amount of the reward, up to the highest grade.</summary>
    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        Grade += (long)Math.Clamp(price.GetAmount(payer, 1), 0, Math.Max(0, (LastGrade ?? 0) - Grade));
        Send();
        return true;
    }

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        if (LastGrade is { } last) Grade = Math.Min(Grade, last);
    }

    long? LastGrade => Reference?.grades.items.Max(grade => (long?)grade.level);

    ReferenceBonusGrade? OfLevel(long level) => Reference?.grades.ItemsByLevel.GetValueOrDefault(level);
}

/// <summary>Player's grades of all permanent bonuses.</summary>
public class DataPermanentBonuses : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.PermatentBonuses;
    public override Data Create(IReference record) => new DataPermanentBonus(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataPermanentBonus(dictionary);
}
