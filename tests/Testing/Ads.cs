using Vrex;

namespace Testing;

/// <summary>Ads that last until the test ends them.</summary>
public sealed class Ads : StaticBehaviour, IADS
{
    public override StaticType StaticType => StaticType.AdsManager;
    public bool Available { get; set; } = true;

    /// <summary>Ends the ad that is being shown.</summary>
    public Action<bool>? End { get; private set; }

    /// <summary>From now on the game asks these in place of its own.</summary>
    public static Ads TakeOver() => new SceneObject("Ads").Add<Ads>();

    public bool AdAvailable(string placementId) => Available;
    public void ShowAds(string placementId, Action<bool>? callback) => End = callback;
    public void Init() { }
    public void StopAds(string placementId) { }
}
