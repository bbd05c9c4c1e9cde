using Vrex;

namespace Framework.Tests.Core;

public class ExtractTests : IDisposable
{
    readonly Dictionary<string, object?> record = new()
    {
        ["count"] = 3L, ["price"] = 2.5, ["name"] = "gold", ["nothing"] = null, ["pattern"] = "pingpong",
        ["list"] = new List<object?> { 1L },
    };

    readonly List<LogLine> log = [];

    public ExtractTests() => Log.Written += log.Add;

    public void Dispose() => Log.Written -= log.Add;

    [Fact]
    public void SavedValuesAreReadWithTheirTypesWithoutLogging()
    {
        Assert.Equal(3L, record.Extract<long>("count"));
        Assert.Equal(2.5, record.Extract<double>("price"));
        Assert.Equal("gold", record.Extract<string>("name"));
        Assert.Null(record.Extract<string>("nothing"));
        Assert.Equal(TweenMode.PingPong, record.Extract<TweenMode>("pattern"));
        Assert.Equal([1L], record.Extract<List<object?>>("list"));
        Assert.Empty(log);
    }

    [Fact]
    public void AValueOfAnotherTypeIsReadAsTheDefaultWithAnError()
    {
        Assert.Equal(0, record.Extract<double>("count"));
        Assert.Equal(0, record.Extract<float>("price"));
        Assert.False(record.Extract<bool>("nothing"));
        Assert.Null(record.Extract<string>("list"));
        Assert.Equal(default, record.Extract<TweenMode>("name"));
        Assert.Equal(5, log.Count(line => line.Level == LogLevel.Error));
        Assert.Equal("Can't convert 'count' to format 'Double', it 'Int64'", log[0].Text);
    }

    [Fact]
    public void AMissingKeyIsAWarningAndAMissingDictionaryAnError()
    {
        Assert.Equal(0, record.Extract<long>("level"));
        Assert.Equal(0, ((Dictionary<string, object?>?)null).Extract<long>("level"));
        Assert.Equal([LogLevel.Warning, LogLevel.Error], log.Select(line => line.Level));
    }
}
