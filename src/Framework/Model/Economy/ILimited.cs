namespace Vrex;

/// <summary>
/// Something that does not always do the player good. Whoever pays gets something: an offer asks here before it takes its
/// price or shows its ad, and a gift before it is given, by way of <see cref="ReferencePrice.ObstacleFor"/>.
/// </summary>
public interface ILimited
{
    /// <summary>The key of the text that says why one more would bring nothing now; none if it would bring something.</summary>
    string? ObstacleFor(IPayer payer);
}

/// <summary>What windows do with an offer that is limited.</summary>
public static class Offers
{
    /// <summary>Tells the player why, if it would bring him nothing.</summary>
    public static bool IsRefused(this ILimited offer, IPayer payer)
    {
        if (offer.ObstacleFor(payer) is not { } reason) return false;
        ExtensionsBase.Reaction(StaticType.UI, Message.ShowWarning, reason);
        return true;
    }
}
