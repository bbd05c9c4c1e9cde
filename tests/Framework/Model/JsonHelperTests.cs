using Vrex;

namespace Framework.Tests.Model;

public sealed class JsonHelperTests : IDisposable
{
    readonly Play play = new();

    public void Dispose() => play.Dispose();

    [Fact]
    public void NestedKeysAreFollowedUpToAMissingOne()
    {
        var document = JsonHelper.FromJSON("""{ "units": { "own": { "count": 1 } }, "name": "Ann" }""")!;

        Assert.Equal(1L, JsonHelper.GetByKeys(document, "units", "own")["count"]);
        Assert.Same(document["units"], JsonHelper.GetByKeys(document, "units", 7, "own"));
        Assert.Equal(["Key not found: 'units -> 7 -> '"], play.Errors);
        Assert.Equal("units: own: count: 1; ; ; name: Ann; ", JsonHelper.GetString(document));
    }
}
