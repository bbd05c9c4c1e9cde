namespace Vrex;

/// <summary>
/// Something that does not always do the player good. Whoever pays gets something: an offer asks here before it takes its
/// price or shows its ad, and a gift before it is given, by way of <see cref="ReferencePrice.UnavailableReason"/>.
/// </summary>
public interface IAvailabilityCheck
{
    /// <summary>The key of the text that says why one more would bring nothing now; none if it would bring something.</summary>
    string? UnavailableReason(IPayer payer);
}

/// <summary>What windows do with an offer that is limited.</summary>
public static class OfferExtensions
{
    /// <summary>Tells the player why, if it would bring him nothing.</summary>
    public static bool WarnIfUnavailable(this IAvailabilityCheck offer, IPayer payer)
    {
        if (offer.UnavailableReason(payer) is not { } reason) return false;
        SendToUI(Message.ShowWarning, reason);
        return true;
    }
}
