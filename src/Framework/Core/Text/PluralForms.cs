namespace Vrex;

/// <summary>Plural rules of the languages. Forms are numbered as in the keys of the texts.</summary>
static class PluralForms
{
    /// <summary>Returns the plural form that follows this number: 1 for one, 2 for a few, 3 for many.</summary>
    public static int Of(long count, Language language) => language switch
    {
        Language.Russian => Russian(count),
        Language.French => count < 2 ? 1 : 3,
        _ => count == 1 ? 1 : 3,
    };

    static int Russian(long count) => (count % 100, count % 10) switch
    {
        ( >= 11 and <= 14, _) => 3,
        (_, 1) => 1,
        (_, 2 or 3 or 4) => 2,
        _ => 3,
    };
}
