namespace Engine.Tests;

public class TemplateTests
{
    public enum Sail { None, Half, Full }

    public abstract class Cargo
    {
        public int weight;
        [PicturePath] public string label = "", stamp = "";
    }

    public class Coal : Cargo;
    public class Fish : Cargo { public string species = ""; }

    public class Ship : Component
    {
        public Sail sail;
        public Vector2 heading;
        public Ship? escort;
        public SceneObject[] flags = [];
        public List<Cargo> holds = [];
        public Dictionary<Sail, float> speeds = [];
        public Signal<int> arrived = new();
        public int arrivals;

        public void CountArrival() => arrivals++;
        public void CountArrivals(int number) => arrivals += number;
    }

    static readonly (string, string)[] harbour =
    [
        ("ship.json", """
            { "Ship": { "sail": "Half", "flags": ["Mast/Flag"] }, "children": [
                { "name": "Mast", "children": [{ "name": "Flag" }] }] }
            """),
        ("fleet.json", """
            { "children": [
                { "use": "ship", "name": "Flagship", "Ship": {
                    "heading": [3, 4], "escort": "Tug", "holds": "cargo", "speeds": { "Half": 2.5, "Full": 5 },
                    "arrived": ["Tug:Ship.CountArrival", "Tug:Ship.CountArrivals"] } }, // overrides, and keeps the rest
                { "use": "ship", "name": "Tug", "Ship": { "sail": "Full" } },
            ] }
            """),
        ("cargo.json", """[{ "kind": "Fish", "species": "cod", "weight": 3 }, { "kind": "Coal" }]"""),
    ];

    [Theory]
    [InlineData("""{ "children": [{ "use": "a" }, { "use": "b" }, { "use": "a" }, {}] }""", 3, 0)]
    [InlineData("""{ "children": [""", 1, 1)]
    public void PreloadingReadsOneFilePerFrameAndLogsABrokenFileOnce(string text, int frames, int errors)
    {
        using var play = new Play(("fleet.json", text), ("a.json", "{}"), ("b.json", "{}"));
        Assert.Equal(frames, Template.Preload("fleet").Count());
        Assert.Equal(errors, play.Errors.Count());
    }

    [Theory]
    [InlineData("more than 20000 objects", "{ `children`: [{ `use`: `NEXT` }, { `use`: `NEXT` }, { `use`: `NEXT` }, { `use`: `NEXT` }, { `use`: `NEXT` }] }")]
    [InlineData("more than 20000 objects", "{ `children`: [{ `copies`: [[1, 0, 0], [2, 0, 0], [3, 0, 0], [4, 0, 0]], `children`: [{ `use`: `NEXT` }] }] }")]
    [InlineData("more than 50 files", "{ `use`: `NEXT` }")]
    public void ATemplateWithTooManyObjectsOrNestedFilesIsRefused(string reason, string text)
    {
        using var play = new Play([.. Enumerable.Range(0, 100).Select(i => ($"{i}.json", text.Replace('`', '"').Replace("NEXT", $"{i + 1}"))), ("100.json", "{}")]);
        Resources.Load<Template>("0");
        Assert.Contains(play.Errors, error => error.Contains(reason));
    }

    [Fact]
    public void AnInsertedTemplateCanBeOverriddenAndItsPathsStartFromItsOwnFile()
    {
        using var play = new Play(harbour);
        var fleet = Resources.Load<Template>("fleet")!.Create();
        var (flagship, tug) = (fleet.Find("Flagship")!.Get<Ship>()!, fleet.Find("Tug")!.Get<Ship>()!);

        Assert.Equal((Sail.Half, new Vector2(3, 4), tug), (flagship.sail, flagship.heading, flagship.escort));
        Assert.Equal([flagship.Object.Find("Mast/Flag")!], flagship.flags);
        Assert.Equal([tug.Object.Find("Mast/Flag")!], tug.flags);
        Assert.Equal("cod", Assert.IsType<Fish>(flagship.holds[0]).species);
        Assert.Equal(5, flagship.speeds[Sail.Full]);
        flagship.arrived.Send(7);
        Assert.Equal(8, tug.arrivals);
        Assert.Empty(play.Errors);
    }

    [Theory]
    [InlineData("""{ "Ship": { "sial": "Half" } }""", "bad.json: Ship: Ship has no \"sial\"")]
    [InlineData("""{ "Ship": { "sail": "Quarter" } }""", "bad.json: Ship.sail: expected one of None, Half, Full")]
    [InlineData("""{ "Shipp": {} }""", "bad.json: Shipp: there is no Component \"Shipp\"")]
    [InlineData("""{ "children": [{ "name": "A" }, { "Ship": { "escort": "B" } }] }""", "bad.json: children[1].Ship.escort: there is no object \"B\"")]
    [InlineData("""{ "Ship": { "holds": [{ "kind": "Wool" }] } }""", "bad.json: Ship.holds[0]: there is no Cargo \"Wool\"")]
    [InlineData("""{ "Ship": { "holds": "nothing" } }""", "bad.json: Ship.holds: there is no file \"nothing.json\"")]
    [InlineData("""{ "rect": { "fill": true }, "wide": { "at": "left" } }""", "bad.json: wide: \"at\" and \"size\" do nothing beside \"fill\"")]
    [InlineData("""{ "use": "bad" }""", "bad.json: this file needs itself")]
    [InlineData("{ \"Ship\": {\n }", "bad.json: line 2: Expected depth to be zero")]
    [InlineData("""{ "Ship": { "holds": "broken" } }""", "broken.json: line 3: '}' is an invalid start")]
    [InlineData("""{ "Ship": { "escort": "Boat/Mast" }, "children": [{ "name": "Boat", "use": "broken" }] }""", "broken.json: line 3")]
    [InlineData("""{ "Image": { "picture": "none" } }""", "bad.json: Image.picture: there is no Picture \"none\"")]
    [InlineData("""{ "Ship": { "holds": [{ "kind": "Coal", "label": "UI/none:grey", "stamp": "UI/none" }] } }""", "bad.json: Ship.holds[0]: there is no picture \"UI/none\"")]
    public void AnErrorInATemplateIsLoggedOnceWithItsLocationAndOtherTemplatesLoad(string text, string expected)
    {
        using var play = new Play(("bad.json", text), ("broken.json", "[\n{},\n}]"), ("good.json", """{ "name": "ok" }"""));
        Resources.Load<Template>("bad")?.Create();
        Assert.StartsWith(expected, Assert.Single(play.Lines).Text);
        Assert.Equal("ok", Resources.Load<Template>("good")!.Create().Name);
    }

    [Fact]
    public void AWideWindowChangesWhatAnObjectNamesAndLeavesNothingBehind()
    {
        using var play = new Play(
            ("sign.json", """{ "rect": { "offset": [1, 2], "size": 10 }, "wide": { "scale": 2 }, "Image": {} }"""),
            ("page.json", """
                { "Canvas": {}, "children": [
                    { "use": "sign", "name": "Sign", "rect": { "offset": [5, 6] }, "wide": { "at": "left", "ofset": 1 } },
                    { "use": "sign", "name": "Seal", "wide": false }] }
                """));
        var page = Resources.Load<Template>("page")!.Create();
        var (sign, seal) = (page.Find("Sign")!.Transform, page.Find("Seal")!.Transform);
        var before = sign.ToWorld;

        Display.Size = new(1920, 1080);
        Assert.Equal((new Vector3(5 - page.Transform.Size.X / 2, 6, 0), page.Transform.WorldScale * 2), (sign.LocalPosition, sign.WorldScale));
        sign.Offset += Vector2.One;
        sign.LocalScale *= 3;
        seal.Object.Active = false;
        seal.Object.Active = true;
        Play.Frames(1);
        Assert.DoesNotContain(seal.Object, WidgetRenderer.VisibleAt(new(seal.Position.X, seal.Position.Y)));

        Display.Size = new(1080, 1920);
        Play.Frames(1);
        Assert.Contains(seal.Object, WidgetRenderer.VisibleAt(new(seal.Position.X, seal.Position.Y)));
        Assert.Equal(new(6, 7), sign.Offset);
        (sign.Offset, sign.LocalScale) = (new(5, 6), Vector3.One);
        Assert.Equal(before, sign.ToWorld);
        Assert.Contains("page.json: children[0].wide", Assert.Single(play.Errors));
    }

    [Fact]
    public void AFileOfTheFirstContentRootReplacesTheOneOfTheSecondAndAFolderListsBoth()
    {
        using var play = new Play(("items/b.txt", "game"), ("items/sub/c.txt", "c"), ("items.txt", "no"));
        using var common = new MemoryRoot(("items/a.txt", "a"), ("items/b.txt", "common"));
        Assert.Equal("game", Resources.Load<string>("items//b"));
        Assert.Equal(["a", "game", "c"], Resources.LoadAll<string>("items"));
        Assert.Null(Resources.Load<string>("items/none"));
    }

    sealed class MemoryRoot : IContentRoot, IDisposable
    {
        readonly Dictionary<string, string> files;

        public MemoryRoot(params (string Path, string Text)[] files)
        {
            this.files = files.ToDictionary(file => file.Path, file => file.Text);
            Resources.Mount(this);
        }

        public IReadOnlyCollection<string> Files => files.Keys;
        public Stream Open(string file) => new MemoryStream(System.Text.Encoding.UTF8.GetBytes(files[file]));
        public string Describe(string file) => file;
        public void Dispose() => Resources.Unmount(this);
    }
}
