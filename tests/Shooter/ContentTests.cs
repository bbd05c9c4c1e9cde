namespace Shooter.Tests;

public class ContentTests
{
    [Fact]
    public void EveryFileCanBeRead() => Assert.Empty(ContentFiles.ErrorsIn("shooter"));

    [Fact]
    public void SavesOfTodayStayReadableToTheLetter() => Assert.Empty(SavedFiles.ChangedIn("shooter"));

    [Fact]
    public void ARecordThatHasGoneCostsTheThingAlone() => Assert.Empty(SavedFiles.FaultsWithoutARecord("shooter"));
}
