/*
 * Checks how Log passes lines to the listeners of its static event Written, and how it shortens
 * repeated exceptions. Tests that add a listener remove it again, because it would otherwise hear
 * later tests.
 */
namespace Engine.Tests;

public class LogTests
{
    [Fact]
    public void ALogLineReachesListenersWithItsContext()
    {
        List<LogLine> lines = [];
        void Keep(LogLine line) => lines.Add(line);
        Log.Written += Keep;
        Log.Warning("low tide", this);
        Log.Written -= Keep;
        Log.Error("not heard");

        Assert.Equal([new LogLine(LogLevel.Warning, "low tide", this, null)], lines);
    }

    /// <summary>Listeners fail if they write to a closed terminal or a full disk.</summary>
    [Fact]
    public void AFailingLogListenerDisturbsNeitherTheCallerNorOtherListeners()
    {
        static void Fail(LogLine line) => throw new IOException("No space left on device");
        // Added before the Play is created: a plain delegate call would end at this exception, and
        // later listeners would hear nothing.
        Log.Written += Fail;
        using var play = new Play();
        Log.Error("adrift");
        Log.Written -= Fail;

        Assert.Equal(["adrift"], play.Errors);
    }

    [Fact]
    public void ARepeatedExceptionIsCountedInsteadOfLoggedEachTime()
    {
        using var play = new Play();
        for (var i = 0; i < 600; i++) Log.Error(new InvalidOperationException("stumbled"));
        Log.Error(new InvalidOperationException("fell"));

        // Of 600 equal exceptions, three are logged in full, then the 10th and 100th with their
        // count. Another message starts its own count.
        Assert.Equal(["stumbled", "stumbled", "stumbled", "stumbled (10 times now)", "stumbled (100 times now)", "fell"], play.Errors);
    }
}
