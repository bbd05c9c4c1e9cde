namespace Vrex;

/// <summary>One grade of a bonus: what it gives, and the price of reaching it.</summary>
public class ReferenceBonusGrade : Reference, ILoadListener
{
    const string CommonCategory = "shop_others";

    [Saved("grade")] public long level;

    /// <summary>The key of a text in which {0} is the first setting as a percentage.</summary>
    [Saved] public string description = "";
    [Saved] public ReferencePriceResource price = new();
    [Saved] public Settings settings = new();

    public ReferenceBonusGrade() => type = ReferenceType.BonusGrades;

    /// <summary>Reads as the translated name, in which {0} is the level.</summary>
    public override string Name { get => string.Format(name.Translate(), level); set => name = value; }

    public string Description
    {
        get => string.Format(description.Translate(), settings.List.FirstOrDefault()?.ToPercent() ?? "0%");
        set => description = value;
    }

    public void OnLoaded()
    {
        if (price.category == "") price.category = CommonCategory;
        if (icon == "" && id != "") icon = $"UI/Icons/PermanentBonuses/{id.Replace('.', '_')}_icon";
    }

    protected override void OnDeserialized() => icon = "";
}

/// <summary>The grades of a bonus.</summary>
public class ReferenceBonusGrades : ReferenceLevels<ReferenceBonusGrade>
{
    protected override long LevelOf(ReferenceBonusGrade item) => item.level;
}
