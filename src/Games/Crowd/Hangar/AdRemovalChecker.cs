namespace Vrex;

/// <summary>Shows and announces the button that sells the removal of ads, unless the player already owns that.</summary>
public class AdRemovalChecker : FeatureChecker
{
    protected override void OnChanged()
    {
        if (GetDatas<DataPurchases>(ReferenceType.Purchases) is { HasRemovedAds: true }) gameObjectActivate?.Active = false;
        else base.OnChanged();
    }
}
