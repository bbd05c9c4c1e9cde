namespace Vrex;

/// <summary>Which form of a word follows a number: 1 as for one, 2 as for a few, 3 as for many.</summary>
static class PluralForms
{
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
