namespace Vrex;

/// <summary>Shows an offer as long as the player doesn't have VIP.</summary>
public class VIPChecker : UIBase
{
    public string vipPurchaseId = "quorvel.brindlemoor.purchases.vip";

    /// <summary>The offer, hidden once the player has VIP.</summary>
    public SceneObject gameObjectActivate = null!;

    DataPurchase? dataPurchase;

    protected override void Init()
    {
        base.Init();
        dataPurchase = GetData<DataPurchase>(ReferenceType.Purchases, vipPurchaseId);
        if (dataPurchase == null) return;
        Log.Info($" vip purchaseCount: {dataPurchase.Count}");
        dataPurchase.OnChangedItem += OnChanged;
        OnChanged();
    }

    void OnChanged()
    {
        Log.Info($"vip count: {dataPurchase!.Count}");
        gameObjectActivate.Active = dataPurchase.Count < 1;
    }
}
