namespace Vrex;

static class PrizeExtensions
{
    /// <summary>The picture of a prize where there is much room for it.</summary>
    public static string LargeIcon(this IPrice prize) =>
        prize is ReferencePrice { resourceType: ReferenceType.Units } ? prize.GetIcon("slot", "hr") : prize.Icon;
}
