using Vrex;

namespace Framework.Tests.Services;

/// <summary>Program with all common services and some products. A test can restart it with the same files.</summary>
sealed class ServedGame : IDisposable
{
    const string Records = """
        { "ReferencesContainerBase": {
          "resources": { "items": [{ "id": "resources.gold", "defaultValue": 100 }, { "id": "resources.gift" }] },
          "bools": { "items": [{ "id": "bools.privacyPolicy", "defaultValue": true }, { "id": "bools.rateUs" }, { "id": "bools.instagramOpen" }] },
          "longs": { "items": [{ "id": "longs.registrationDate" }, { "id": "longs.ads.freq", "defaultValue": 3 }, { "id": "longs.adsplain", "defaultValue": 1 }, { "id": "longs.adsplain.order" }] },
          "purchases": { "items": [
            { "id": "coins", "name": "Coins", "baseCost": 1.99, "periodicRequirement": { "timeResource": "resources.gift" },
              "rewards": { "items": [{ "id": "coins.gold", "category": "shop", "resourceId": "resources.gold", "amount": 50 }] } },
            { "id": "quiet", "productType": "NonConsumable", "endsAds": true, "costLabel": "Only {0}",
              "rewards": { "items": [{ "id": "quiet.gold", "category": "shop", "resourceId": "resources.gold", "amount": 7 }] } }
          ] }
        } }
        """;

    readonly TemporaryFolder folder = new();
    Play? play;

    public IEnumerable<string> Errors => play!.Errors;
    public static double Gold => ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.gold")!.Value;

    public string PathOf(string file) => Path.Combine(folder.Path, file);
    public static DataPurchase Product(string id) => ExtensionsBase.GetData<DataPurchase>(ReferenceType.Purchases, id)!;
    public static DataLong Number(string id) => ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, id)!;

    /// <summary>Starts the game. If it is already running, it ends first like a killed process.</summary>
    /// <param name="changed">Called after each change that a save makes on the disk.</param>
    public ServedGame Start(Action? changed = null)
    {
        play?.Dispose();
        play = new(("SystemInstantiator/ReferencesContainer.json", Records));
        ContentFolder.MountCommon();
        DataFolder.Current = new DataFolder(folder.Path, changed ?? (() => { }));
        Play.Open("scenes/start");
        Play.Wait(0.5);
        Assert.Equal(Page.Base, CurrentPage);
        return this;
    }

    public void Dispose()
    {
        play?.Dispose();
        folder.Dispose();
    }
}
