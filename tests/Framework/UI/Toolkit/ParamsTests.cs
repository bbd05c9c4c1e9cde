using ZuTools;

namespace Framework.Tests.UI.Toolkit;

public sealed class ParamsTests : IDisposable
{
    readonly Play play = new(("Prefabs/UI/ZuDebug.json", """{ "alwaysShowWarnings": true }"""));

    public void Dispose() => play.Dispose();

    class Ship;
    class Boat : Ship;

    [Fact]
    public void PositionalParametersAreReadByTypeAndPosition()
    {
        var bag = ZuParams.New(1, null, 2.5f, "a", 3, new Boat());
        Assert.Equal((5, 1, 3, 0, 2.5f), (bag.Count, bag._int, bag.Get<int>(1), bag.Get<int>(2), bag._float));
        Assert.Equal((3, false, 7, 0), (bag.GetLast<int>(), bag.GetLast<bool>(), bag.Get<int>(9, 7), bag.Get<int>(9, 7f)));
        Assert.Equal((2, 1), (bag.GetList<Ship>().Count, bag.GetList<Ship>(searchBaseTypes: false).Count));
        Assert.Equal("a", bag.GetAt(2));
        Assert.Null(bag.GetAt(-1));
        Assert.Equal(typeof(float), bag.GetTypeAt(1));
        Assert.Equal("Param: List(2): { a 9}}", ZuParams.New(1, "a", 2).Set(9).ToString());
    }

    [Fact]
    public void NamedParametersOfTheWrongTypeAreReported()
    {
        var bag = new ZuParams().AddByID("n", 5).AddByID("k", null).AddByID("ship", new Boat()).ID(7);
        Assert.Equal((5, 1f, 7, null), (bag.GetByID<int>("n"), bag.GetByID<float>("n", 1f), bag.GetID<int>(), bag.GetID<string>()));
        Assert.NotNull(bag.GetByID<Ship>("ship"));
        Assert.True(bag.ContainsByID("k"));
        Assert.False(bag.TryGetByID<string>("k", out _));
        Assert.Equal(Vector2.Zero, bag.GetByID<Vector2>("Pivot"));
        Assert.Collection(play.Lines.Where(line => line.Level != LogLevel.Info),
            line => Assert.Contains("named parameter type mismatch: System.Single n (should be System.Int32)", line.Text),
            line => Assert.Contains("ID type mismatch: System.String (should be System.Int32)", line.Text),
            line => Assert.Contains("missing parameter of type System.String with ID 'k'", line.Text),
            line => Assert.Contains("missing parameter of type System.Numerics.Vector2 with ID 'Pivot'", line.Text));
    }

    [Fact]
    public void ParameterListsCanBeMergedAndTheEmptyOneStaysEmpty()
    {
        var inner = ZuParams.New("x", "y").AddByID("k", 1).ID(3);
        var outer = ZuParams.New(inner);
        Assert.Equal((2, 1, false), (outer.Count, outer.GetByID<int>("k"), outer.HasID()));
        Assert.Equal(inner.ToString(), inner.Clone().Merge(new ZuParams().ID(3)).ToString());

        var empty = ZuParams.Empty;
        empty.AddByID("k", 1).Set(2).Merge(inner);
        Assert.Equal((0, 0, "Param: NULL", 0), (empty.Count, empty.NamedParam.Count, empty.ToString(), empty.Get<int>(0, 8)));
        Assert.Equal(3, empty.Add(3).Merge(ZuParams.New(4))._int);
        Assert.Equal(2, empty.Count);
    }
}
