using Vrex;

namespace Framework.Tests.Core;

public sealed class FilesTests : IDisposable
{
    readonly Play play = new Play().WithSaves();
    readonly Files files;

    public FilesTests()
    {
        files = new SceneObject("Files").Add<Files>(it => it.settings =
        [
            new() { path = "resources.json", referenceType = ReferenceType.Resources },
            new() { path = "longs.json", referenceType = ReferenceType.Longs },
            new() { path = "profile.json", type = FileType.Profile },
        ]);
    }

    public void Dispose() => play.Dispose();

    [Fact]
    public void SavedFilesAreReadBack()
    {
        Assert.False(files.Exists(ReferenceType.Resources));
        Assert.Null(files.GetFromFile(ReferenceType.Resources));

        Assert.True(files.PutIntoFiles(new Dictionary<ReferenceType, Dictionary<string, object?>>
        {
            [ReferenceType.Resources] = new() { ["amount"] = 150.0, ["broken"] = double.NaN },
            [ReferenceType.Longs] = new() { ["amount"] = 150L, ["items"] = new List<object?> { "text", true, null } },
            [ReferenceType.Quests] = new() { ["amount"] = 1L },
        }));

        Assert.Equal(new() { ["amount"] = 150.0, ["broken"] = 0.0 }, files.GetFromFile(ReferenceType.Resources));
        Assert.Equal(["text", true, null], files.GetFromFile(ReferenceType.Longs)!["items"] as List<object?>);
        Assert.Equal(["File ref type 'Quests' does not exist!"], play.Errors);

        files.Clear();
        Assert.False(files.Exists(ReferenceType.Longs));
    }

    [Theory]
    [InlineData("{ \"amount\": 15")]
    [InlineData("[]")]
    [InlineData("")]
    [InlineData("""{ "name": "\ud83d" }""")]
    public void AnUnreadableFileIsKeptUnderAnotherName(string damaged)
    {
        File.WriteAllText(Path.Combine(DataFolder.Current.FullPath, "resources.json"), damaged);

        Assert.Null(files.GetFromFile(ReferenceType.Resources));
        files.PutIntoFile(ReferenceType.Resources, new() { ["amount"] = 0.0 });

        var kept = Assert.Single(Directory.GetFiles(DataFolder.Current.FullPath, "*.unreadable"));
        Assert.Equal(damaged, File.ReadAllText(kept));
        Assert.Contains(kept, Assert.Single(play.Errors));
        Assert.Equal(0.0, files.GetFromFile(ReferenceType.Resources)!["amount"]);
    }

    [Fact]
    public void SavingFailsForAValueThatCannotBeWrittenButKeepsTheOtherFiles()
    {
        Assert.False(files.PutIntoFiles(new Dictionary<ReferenceType, Dictionary<string, object?>>
        {
            [ReferenceType.Resources] = new() { ["amount"] = 150.0 },
            [ReferenceType.Longs] = new() { ["amount"] = new object() },
        }, withCopy: true));
        Assert.Equal(150.0, files.GetFromFile(ReferenceType.Resources)!["amount"]);
        Assert.False(files.Exists(ReferenceType.Longs));
    }

    [Fact]
    public void SavingReturnsFalseIfTheFileCannotBeWritten()
    {
        Directory.CreateDirectory(Path.Combine(DataFolder.Current.FullPath, "profile.json", "in the way"));

        Assert.False(files.PutIntoFile(FileType.Profile, []));
        Assert.Single(play.Errors);
    }
}
