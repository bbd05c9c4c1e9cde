using Vrex;

namespace Framework.Tests.Core;

public sealed class SavesTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public SavesTests() => Start();

    public void Dispose()
    {
        Game.Reset();
        folder.Dispose();
    }

    [Fact]
    public void DamagedPreferencesComeBackFromTheirTwin()
    {
        SaveKey.Credits.Set(500);
        for (var start = 0; start < 2; start++)
        {
            File.WriteAllText(DataFolder.Current.PathOf("preferences.json"), "{ \"_Cre");
            var again = new DataFolder(DataFolder.Current.FullPath);
            Assert.Equal((500, Damage.Mended), (again.Preferences.Get("_Credits", 0), again.TakeDamage()));
        }
    }

    [Fact]
    public void ValuesOutliveTheProgram()
    {
        Assert.Equal("Player", SaveKey.Login.Get("Player"));
        Assert.Equal("Player", SaveKey.Login.Get("Somebody"));
        SaveKey.Credits.Set(500);
        SaveKey.ItemOption.Set(3f);
        SaveKey.Status.Set("text");

        Start();

        Assert.Equal("Somebody", SaveKey.Login.Get("Somebody"));
        Assert.Equal(500, SaveKey.Credits.Get(0));
        Assert.Equal(3f, SaveKey.ItemOption.Get(0f));
        Assert.Equal("text", SaveKey.Status.Get(""));
        Assert.Equal(500, DataFolder.Current.Preferences.Get("_Credits", 0));
    }

    [Fact]
    public void AChainKeepsOneValueForEachOfItsFirstOnes()
    {
        Weapon(slot: 1, id: 17).Save();
        var second = Weapon(slot: 2, id: 18);
        second.Save();
        second.Value = 19;
        second.Save();

        Start();

        Assert.Equal(17, Weapon(slot: 1, id: 0).Load());
        Assert.Equal(19, Weapon(slot: 2, id: 0).Load());
        Assert.Equal("_Weapon_2_Weapon", second.KeyString);
    }

    [Fact]
    public void APasswordIsNeverWritten()
    {
        SaveKey.Password.Set("secret");
        SaveKey.Login.Set("Player");

        Assert.Equal("secret", SaveKey.Password.Get(""));
        Assert.DoesNotContain(Directory.GetFiles(folder.Path), file => File.ReadAllText(file).Contains("secret"));
        Start();
        Assert.Equal("", SaveKey.Password.Get(""));
    }

    void Start()
    {
        Game.Reset();
        DataFolder.Current = new DataFolder(folder.Path);
    }

    static SaveInt Weapon(int slot, int id)
    {
        var parameter = new SaveInt(SaveKey.Weapon, slot);
        parameter.SetDepth(new SaveInt(SaveKey.Weapon, id));
        return parameter;
    }
}
