namespace Vrex;

/// <summary>
/// Something that may be of no use to the player now, such as a boost that already runs for the longest possible time.
/// Offers check this before they take the price or show an ad; gifts check it before they are given.
/// </summary>
public interface IAvailabilityCheck
{
    /// <summary>Returns the key of a text that tells the player why this is of no use now. Null if it is of use.</summary>
    string? UnavailableReason(IPayer payer);
}

/// <summary>Extension methods for offers that can be unavailable.</summary>
public static class OfferExtensions
{
    /// <summary>Shows the player a warning if the offer would bring nothing now.</summary>
    /// <returns>Whether a warning was shown.</returns>
    public static bool WarnIfUnavailable(this IAvailabilityCheck offer, IPayer payer)
    {
        if (offer.UnavailableReason(payer) is not { } reason) return false;
        SendToUI(Message.ShowWarning, reason);
        return true;
    }
}
