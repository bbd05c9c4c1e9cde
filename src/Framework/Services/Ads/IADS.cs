namespace Vrex;

/// <summary>Shows ads, each at a named place.</summary>
public interface IADS : IStatic
{
    void Init();

    /// <param name="callback">Hears whether the ad was watched as its reward demands.</param>
    void ShowAds(string placementId, Action<bool>? callback);
    bool AdAvailable(string placementId);
    void StopAds(string placementId);
}
