namespace Vrex.UI;

/// <summary>What the windows of this game share: they read the same records.</summary>
public abstract class WindowSplat : Window
{
    /// <summary>The purchase that ends the adverts between levels.</summary>
    public string dataPurchaseAdsId = "varnix.quenfold.removeads";
    public ReferenceGetter dataCheat = new(ReferenceType.Bools, "bools.cheat");

    protected static DataLevelsSplat Levels => GetDatas<DataLevelsSplat>(ReferenceType.Scenes)!;
    protected static long Moves => GetData<DataLong>(ReferenceType.Longs, FieldSplat.MovesId)!.Value;

    protected bool HasAds => GetData<DataPurchase>(ReferenceType.Purchases, dataPurchaseAdsId) is not { Count: > 0 };
    protected bool Cheats => dataCheat.GetData<DataBool>() is { Value: true };

    protected static void Request(params object?[] pages) => SendToUI(Message.RequestPage, pages);

    /// <summary>By the number that the list shows, also when it comes again.</summary>
    protected static void NameLevel(Label label, DataLevel? level) => label.SetText(() => $"{"main_level".Translate()} {level?.Reference?.Order + 1}");
}
