using Vrex;

namespace Framework.Tests.Core;

public class ParametersTests
{
    [Fact]
    public void ParametersAreReadByTypeAndPosition()
    {
        object?[] parameters = [Page.Base, null, 5, "text", new[] { "line" }, Page.Shop, Message.Button, 2.5f];

        Assert.Equal(Page.Base, parameters.Get<Page>(0));
        Assert.Equal(Page.Shop, parameters.Get<Page>(1));
        Assert.Equal(Page.None, parameters.Get<Page>(2));
        Assert.Equal(5, parameters.Get<int>(0));
        Assert.Equal(0, parameters.Get<int>(1));
        Assert.Equal(0, parameters.Get<long>(0));
        Assert.Equal(2.5f, parameters.Get<float>(0));
        Assert.Equal("text", parameters.Get<string>(0));
        Assert.Null(parameters.Get<string>(1));
        Assert.Equal("line", parameters.Get<IReadOnlyList<string>>(0)?[0]);
    }

    [Fact]
    public void AnObjectOfABaseClassCountsForThePosition()
    {
        object?[] parameters = [new Exception(), new ArgumentNullException("second"), new object[1]];

        Assert.Null(parameters.Get<ArgumentException>(0));
        Assert.Equal("second", parameters.Get<ArgumentException>(1)?.ParamName);
        Assert.Null(parameters.Get<string[]>(0));
    }

    [Fact]
    public void ReadingParametersAllocatesNoMemory()
    {
        object?[] parameters = [new List<int>(), 5, Page.Shop, "text"];
        int Read() => (int)parameters.Get<Page>(0) + parameters.Get<int>(0) + parameters.Get<string>(0)!.Length;
        for (var warmUp = 0; warmUp < 100; warmUp++) Read();

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++) Read();

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
