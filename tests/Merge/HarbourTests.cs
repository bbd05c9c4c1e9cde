namespace Merge.Tests;

/// <summary>The way of a new player, from the start to a page that remembers.</summary>
public sealed class HarbourTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    Play play = null!;

    public HarbourTests() => Start();

    static double Gold => Amount("resources.gold");
    static double Gems => Amount("resources.gems");

    public void Dispose()
    {
        play.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void EverythingIsAsItWasAfterARestart()
    {
        Play.Tap("UI/Windows/PrivacyPolicy/Panel/Agree");
        Play.Wait(0.5);
        var (gold, gems) = (Gold, Gems);
        Play.Tap("UI/Windows/Harbour/Buttons/Column/Shop");
        Play.Wait(0.5);
        Play.Tap("UI/Windows/Shop/Panel/Offers/Few/Buy");
        Play.Wait(0.5);
        Assert.Equal((gold - 50, gems + 1), (Gold, Gems));
        Play.Tap("UI/Windows/Shop/Panel/Offers/Many/Buy");
        Play.Wait(0.5);
        Assert.Equal((gold - 50, gems + 1), (Gold, Gems));
        Play.Find("UI/Windows/Warnings/Toast");

        Play.Tap("UI/Windows/Shop/Panel/Close");
        Play.Wait(0.5);
        Assert.Null(Scene.Find("UI/Windows/Shop"));
        Assert.Empty(play.Errors);
        Game.Close();

        Start();
        Assert.Null(Scene.Find("UI/Windows/PrivacyPolicy"));
        Assert.Equal((gold - 50, gems + 1), (Gold, Gems));
        Assert.Equal(Gold.ToFormatNumber(), Play.Find("ItemResource [resources.gold]").Find("Amount")!.Get<Label>()!.Text);
        Assert.Empty(play.Errors);
    }

    void Start()
    {
        play?.Dispose();
        play = new();
        ContentFolder.Mount("merge");
        DataFolder.Current = new DataFolder(folder.Path);
        Play.Open("scenes/start");
        Play.Wait(1);
    }

    static double Amount(string resource) => ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, resource)!.Value;
}
