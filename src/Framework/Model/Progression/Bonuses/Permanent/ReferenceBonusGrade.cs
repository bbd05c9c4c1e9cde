namespace Vrex;

/// <summary>One grade of a bonus: its effects and the price for reaching it.</summary>
public class ReferenceBonusGrade : Reference, ILoadListener
{
    const string CommonCategory = "shop_others";

    /// <summary>Number of the grade. The first one that the player can buy is 1.</summary>
    [Saved("grade")] public long level;

    /// <summary>Text key of the description. {0} is replaced by the first setting as a percentage.</summary>
    [Saved] public string description = "";
    [Saved] public ReferencePriceResource price = new();
    [Saved] public Settings settings = new();

    public ReferenceBonusGrade() => type = ReferenceType.BonusGrades;

    /// <summary>Translated name, in which {0} is replaced by the level. Set it to a text key.</summary>
    public override string Name { get => name.Translate(level); set => name = value; }

    /// <summary>Translated description, in which {0} is replaced by the first setting as a percentage. Set it to a text key.</summary>
    public string Description
    {
        get => description.Translate(settings.List.FirstOrDefault()?.ToPercent() ?? "0".AsPercent());
        set => description = value;
    }

    public void OnLoaded()
    {
        if (price.category == "") price.category = CommonCategory;
        if (icon == "" && id != "") icon = $"UI/Icons/PermanentBonuses/{id.Replace('.', '_')}_icon";
    }

    protected override void OnDeserialized() => icon = "";
}

/// <summary>All grades of a bonus.</summary>
public class ReferenceBonusGrades : ReferenceLevels<ReferenceBonusGrade>
{
    protected override long LevelOf(ReferenceBonusGrade item) => item.level;
}
