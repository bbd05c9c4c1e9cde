namespace Departments.Tests;

public class ContentTests
{
    [Fact]
    public void EveryContentFileLoadsWithoutErrors() => Assert.Empty(ContentFiles.ErrorsIn("departments"));

    [Fact]
    public void SavesOfTodayStayReadableToTheLetter() => Assert.Empty(SavedFiles.ChangedIn("departments"));

    [Fact]
    public void ARecordThatHasGoneCostsTheThingAlone() => Assert.Empty(SavedFiles.FaultsWithoutARecord("departments"));
}
