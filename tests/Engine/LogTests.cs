namespace Engine.Tests;

public class LogTests
{
    [Fact]
    public void A_line_reaches_every_listener_with_its_context()
    {
        List<LogLine> lines = [];
        void Keep(LogLine line) => lines.Add(line);
        Log.Written += Keep;
        Log.Warning("low tide", this);
        Log.Written -= Keep;
        Log.Error("not heard");

        Assert.Equal([new LogLine(LogLevel.Warning, "low tide", this, null)], lines);
    }
}
