using Vrex;

namespace Testing;

/// <summary>Ad service for tests. An ad lasts until the test ends it.</summary>
public sealed class Ads : StaticBehaviour, IADS
{
    public override StaticType StaticType => StaticType.AdsManager;
    /// <summary>Whether there is an ad to show.</summary>
    public bool Available { get; set; } = true;

    /// <summary>
    /// Ends the ad that the game asked for last. Takes whether it was watched to the end. Null if there was none, or if the game
    /// doesn't wait for its end.
    /// </summary>
    public Action<bool>? End { get; private set; }

    /// <summary>Replaces the game's ad service by a new one of this class, and returns it.</summary>
    public static Ads TakeOver() => new SceneObject("Ads").Add<Ads>();

    public bool AdAvailable(string placementId) => Available;
    public void ShowAds(string placementId, Action<bool>? callback) => End = callback;
    public void Init() { }
    public void StopAds(string placementId) { }
}
