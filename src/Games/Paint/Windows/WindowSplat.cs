namespace Vrex.UI;

/// <summary>Base class of the game's windows, with access to the data that several of them need.</summary>
public abstract class WindowSplat : Window
{
    /// <summary>Id of the purchase that removes the advertisements between levels.</summary>
    public string dataPurchaseAdsId = "varnix.quenfold.removeads";

    /// <summary>Saved switch for the developers' cheats.</summary>
    public ReferenceGetter dataCheat = new(ReferenceType.Bools, "bools.cheat");

    protected static DataLevelsSplat Levels => GetDatas<DataLevelsSplat>(ReferenceType.Scenes)!;

    /// <summary>Number of moves in the current level.</summary>
    protected static long Moves => GetData<DataLong>(ReferenceType.Longs, FieldSplat.MovesId)!.Value;

    /// <summary>Whether advertisements are shown: true until the player has bought their removal.</summary>
    protected bool HasAds => GetData<DataPurchase>(ReferenceType.Purchases, dataPurchaseAdsId) is not { Count: > 0 };
    protected bool Cheats => dataCheat.GetData<DataBool>() is { Value: true };

    /// <summary>Shows the name of a level with the number that it has in the list of levels.</summary>
    protected static void NameLevel(Label label, DataLevel? level) => label.SetText(() => $"{"main_level".Translate()} {level?.Reference?.Order + 1}");
}
