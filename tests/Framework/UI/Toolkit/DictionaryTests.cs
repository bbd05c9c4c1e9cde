using ZuTools;

namespace Framework.Tests.UI.Toolkit;

public class DictionaryTests
{
    [Fact]
    public void ADictionaryBehavesLikeTheOneOfDotNet()
    {
        var random = new Random(1);
        var map = new ZuDictionary<int, int>();
        var other = new Dictionary<int, int>();
        for (var i = 0; i < 5000; i++)
        {
            var key = random.Next(300);
            if (random.Next(3) == 0) Assert.Equal(other.Remove(key), map.Remove(key));
            else map[key] = other[key] = i;
        }
        Assert.Equal(other.OrderBy(pair => pair.Key), map.OrderBy(pair => pair.Key));
        Assert.All(Enumerable.Range(0, 300), key => Assert.Equal(other.GetValueOrDefault(key, -1), map[key, -1]));
    }

    [Fact]
    public void ADictionaryReusesFreeSlotsAndGrowsByPrimes()
    {
        var map = new ZuDictionary<string, int> { { "a", 1 }, { "b", 2 }, { "c", 3 } };
        map.Remove(new KeyValuePair<string, int>("b", 99));
        map.Add("d", 4);
        Assert.Equal(["a", "d", "c"], map.Keys);
        Assert.Equal(3, map._Keys.Length);
        for (var i = 0; i < 5; i++) map.Add($"{i}", i);
        Assert.Equal(17, map._Keys.Length);
        map.Clear();
        Assert.Empty(map);
        Assert.Equal((17, false), (map._Keys.Length, map.ContainsKey("a")));
    }

    [Fact]
    public void AnEnumeratorSkipsFreeSlotsAndCanBeReset()
    {
        var map = new ZuDictionary<string, int> { { "a", 1 }, { "b", 2 } };
        map.Remove("a");
        var walk = map.GetEnumerator();
        Assert.Equal((true, "b", false, null), (walk.MoveNext(), walk.Current.Key, walk.MoveNext(), walk.Current.Key));
        walk.Reset();
        Assert.Equal((true, "b"), (walk.MoveNext(), walk.Current.Key));
    }

    [Fact]
    public void InvalidCallsThrowAndChangeNothing()
    {
        var map = new ZuDictionary<string, int> { { "a", 1 } };
        Assert.Equal("Key already exists: a", Assert.Throws<ArgumentException>(() => map.Add("a", 2)).Message);
        Assert.Equal("key", Assert.Throws<ArgumentNullException>(() => map[null!] = 1).ParamName);
        Assert.Throws<KeyNotFoundException>(() => map["b"]);
        Assert.Throws<ArgumentException>(() => map.CopyTo(new KeyValuePair<string, int>[1], 1));
        Assert.Throws<InvalidOperationException>(() => { foreach (var (key, _) in map) map[key] = 5; });
        Assert.Equal(5, Assert.Single(map).Value);
    }
}
