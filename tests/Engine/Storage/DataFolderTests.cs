namespace Engine.Tests;

public sealed class DataFolderTests : IDisposable
{
    readonly TemporaryFolder temporary = new();

    public void Dispose() => temporary.Dispose();

    [Fact]
    public void FilesAreReplacedCompletelyAndWrittenAsUtf8WithoutAByteOrderMark()
    {
        var folder = new DataFolder(temporary.Path);
        Assert.Null(folder.Read("new/names.json"));
        folder.Write("new/names.json", "a longer text");
        folder.Write("new/names.json", "Ж");
        folder.WriteAll(new Dictionary<string, string> { ["a"] = "1", ["b"] = "2" });

        Assert.Equal("Ж", folder.Read("new/names.json"));
        Assert.Equal([0xD0, 0x96], File.ReadAllBytes(folder.PathOf("new/names.json")));
        Assert.Equal(["a", "b", "names.json"], Files());
    }

    [Theory]
    [InlineData("")]
    [InlineData("../other/save.json")]
    [InlineData("a/../../save.json")]
    [InlineData("/etc/passwd")]
    public void APathOutsideTheDataFolderIsRefused(string name)
    {
        var folder = new DataFolder(Path.Combine(temporary.Path, "merge"));
        Assert.Throws<ArgumentException>(() => folder.Read(name));
        Assert.Throws<ArgumentException>(() => folder.Write(name, ""));
        Assert.Throws<ArgumentException>(() => folder.WriteAll(new Dictionary<string, string> { ["a"] = "", [name] = "" }));
        Assert.Empty(Files());
    }

    [Fact]
    public void SavedPreferencesKeepTheirValuesAndTypes()
    {
        var preferences = new DataFolder(temporary.Path).Preferences;
        preferences.Set("level", int.MinValue);
        preferences.Set("volume", 0.1f);
        preferences.Set("whole", 3f);
        preferences.Set("name", "Ёж");
        preferences.Set("gone", 1);
        preferences.Delete("gone");
        Assert.False(new DataFolder(temporary.Path).Preferences.Has("level"));
        preferences.Save();

        preferences = new DataFolder(temporary.Path).Preferences;
        Assert.Equal((int.MinValue, 0.1f, 3f, "Ёж"),
            (preferences.Get("level", 0), preferences.Get("volume", 0f), preferences.Get("whole", 0f), preferences.Get("name", "")));
        Assert.Equal((7, "none"), (preferences.Get("name", 7), preferences.Get("gone", "none")));
        Assert.False(preferences.Has("gone"));
    }

    [Fact]
    public void DamagedPreferencesAreReplacedAndKeptInAnotherFile()
    {
        const string Broken = "{ \"level\": ";
        File.WriteAllText(Path.Combine(temporary.Path, "preferences.json"), Broken);
        var preferences = new DataFolder(temporary.Path).Preferences;
        Assert.Equal(1, preferences.Get("level", 1));
        preferences.Set("level", 2);
        preferences.Save();
        Assert.Equal(Broken, File.ReadAllText(Assert.Single(Directory.GetFiles(temporary.Path, "*.unreadable"))));
    }

    [Fact]
    public void ASoundFileThatAnotherProgramHoldsIsReadWhenItIsFree()
    {
        var preferences = new DataFolder(temporary.Path).Preferences;
        preferences.Set("level", 2);
        preferences.Save();
        using var held = new FileStream(Path.Combine(temporary.Path, "preferences.json"), FileMode.Open, FileAccess.Read, FileShare.None);
        Assert.NotNull(DataFolder.FindAccessError(temporary.Path));

        using var timer = new Timer(_ => held.Dispose(), null, 1200, Timeout.Infinite);
        Assert.Equal(2, new DataFolder(temporary.Path).Preferences.Get("level", 0));
        Assert.Equal(["preferences.json", "preferences.json.twin"], Files());
    }

    string[] Files() =>
        [.. Directory.GetFiles(temporary.Path, "*", SearchOption.AllDirectories).Select(path => Path.GetFileName(path)).Order(StringComparer.Ordinal)];

    [Fact]
    public void AFolderThatCannotBeWrittenIsDetected()
    {
        using var good = new TemporaryFolder();
        Assert.Null(DataFolder.FindAccessError(good.Path));
        Assert.Empty(Directory.GetFileSystemEntries(good.Path));
        File.WriteAllText(Path.Combine(good.Path, "file"), "");
        Assert.NotNull(DataFolder.FindAccessError(Path.Combine(good.Path, "file", "game")));
    }
}
