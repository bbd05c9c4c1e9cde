namespace Vrex;

/// <summary>
/// Banner at the lower edge of the window. While it is shown, the game ends above it. It disappears as soon as the player owns a
/// product that removes ads.
/// </summary>
public class BannerStrip : Component
{
    DataPurchases? purchases;

    protected override void OnCreated()
    {
        purchases = ExtensionsBase.GetDatas<DataPurchases>(ReferenceType.Purchases);
        purchases?.OnChangedCollection += EndOnceBought;
    }

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame() => Display.BottomInset = MathF.Round(Transform.Size.Y * Transform.WorldScale.Y);

    protected override void OnDisabled() => Display.BottomInset = 0;

    void EndOnceBought()
    {
        if (purchases!.HasRemovedAds) Object.Destroy();
    }
}
