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
    public void DamagedPreferencesAreRestoredFromTheirBackup()
    {
        SaveKey.Credits.Set(500);
        for (var start = 0; start < 2; start++)
        {
            File.WriteAllText(DataFolder.Current.PathOf("preferences.json"), "{ \"_Cre");
            var again = new DataFolder(DataFolder.Current.FullPath);
            Assert.Equal((500, FileDamage.Restored), (again.Preferences.Get("_Credits", 0), again.TakeFileDamage()));
        }
    }

    [Fact]
    public void ParametersWithTheSameKeyHaveDifferentNumbersInTheLog()
    {
        GameRandom.Seed(1);
        SaveInt one = new(SaveKey.Credits, 5), other = new(SaveKey.Credits, 5);
        var text = $"{one}";
        Assert.Matches(@"^\d{1,5} - _Credits: 5$", text);
        Assert.NotEqual(text, $"{other}");
        Assert.Equal(text, $"{one}");
    }

    [Fact]
    public void SavedValuesAreThereAfterARestart()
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
    public void NestedParametersKeepOneValueForEachOuterValue()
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

    [Fact]
    public void ValuesOfUnsupportedTypesAreNotSaved()
    {
        Saves.Set(SaveKey.Battles, 7L);
        Saves.Set(SaveKey.Credits, (object)5);

        Assert.Equal(1L, Saves.Get(SaveKey.Battles, 1L));
        Assert.Equal((false, true), (Saves.Instance.Contains("_Battles"), Saves.Instance.Contains("_Credits")));
        Assert.Equal("5", new SaveInt(SaveKey.Credits, 0).Load(""));
    }

    [Fact]
    public void AllParametersAreSavedAndLoadedTogether()
    {
        var credits = new SaveInt(SaveKey.Credits, 40);
        Saves.Instance.AddParameter(credits);
        Saves.Instance.Save();
        credits.Value = 0;
        Saves.Instance.Load();

        Assert.Equal((40, 40), (credits.Value, new DataFolder(folder.Path).Preferences.Get("_Credits", 0)));
    }

    [Fact]
    public void SavingToAJsonFileKeepsNestedParametersAndTypesButNoPassword()
    {
        SaveParameter[] kept = [Weapon(slot: 2, id: 17), new SaveFloat(SaveKey.ItemOption, 3), new SaveString(SaveKey.Login, "Pip")];
        var (written, read) = (new JSONSaves(), new JSONSaves());
        foreach (var parameter in kept.Append(new SaveString(SaveKey.Password, "secret"))) written.AddParameter(parameter);
        written.Save();
        read.AddParameter(Weapon(slot: 1, id: 4));
        read.Load();

        Assert.All(kept, parameter => Assert.Equal(parameter.Value, read.TryGetValue(parameter.KeyString, out var found) ? found.Value : null));
        Assert.False(read.Contains("_Weapon_1_Weapon"));
        Assert.DoesNotContain("secret", File.ReadAllText(read.FullPath));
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
