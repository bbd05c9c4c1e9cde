/*
 * Loads small scene files written as strings and compares the resulting objects with values worked
 * out by hand. The scene tests give the file contents to a Play, call Play.Open and then read
 * static state such as Scene.Roots, Play.Find and Camera.Main. The mirror test opens no scene and
 * creates its object straight from a template. A using declaration disposes the Play when a test
 * ends.
 */
namespace Engine.Tests;

/// <summary>Tests for content files that describe a 3D scene: layers, copies and mirrored objects.</summary>
public class SceneFileTests
{
    /// <summary>
    /// The place in names is the layer number: Default is 0, Unit is 1 and Wall is 2.
    /// </summary>
    static readonly (string, string) layers = ("layers.json", """{ "names": ["Default", "Unit", "Wall"], "collisions": { "Unit": ["Wall"] } }""");

    [Fact]
    public void LayersCollideOnlyAsTheLayerFileSays()
    {
        using var play = new Play(layers, ("scene.json", """
            { "children": [
                { "name": "Arms", "layer": "Unit", "Camera": { "drawOrder": 1, "visibleLayers": ["Unit"] } },
                { "name": "Eye", "Camera": { "visibleLayers": { "except": "Unit" } } } ] }
            """));
        Play.Open("scene");

        Assert.Equal((1, LayerMask.Of("Unit")), (Play.Find("Arms").Layer, Play.Find("Arms").Get<Camera>()!.VisibleLayers));
        Assert.Equal(~LayerMask.Of("Unit"), Camera.Main!.VisibleLayers);
        // Wall lists no collisions, so (2, 1) proves that the entry of Unit counts in both
        // directions. Unit does not list itself, so (1, 1) is false.
        Assert.Equal([true, true, false, false], [Layers.CanCollide(1, 2), Layers.CanCollide(2, 1), Layers.CanCollide(1, 1), Layers.CanCollide(0, 2)]);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void EachCopyOfATemplateHasItsOwnPositionAndChildren()
    {
        using var play = new Play(
            ("tree.json", """{ "rect": { "offset": [0, 1, 0] }, "children": [{ "name": "Crown" }] }"""),
            ("park.json", """{ "children": [{ "use": "tree", "copies": [[4, 0, 9, 30], [-6, 0, 12, 0, 2]] }, { "name": "Pond", "active": false }] }"""));
        Play.Open("park");

        // The template's own offset is added to that of the copy: [4, 0, 9] becomes (4, 1, 9). The
        // fourth number is the turn about Y and the fifth the scale, which is 1 when left out.
        // Pond is inactive and so filtered out.
        Assert.Equal([(new(4, 1, 9), 30, 1, 1), (new Vector3(-6, 1, 12), 0f, 2f, 1)], Scene.Roots.Where(top => top.Active).Select(top => top.Transform)
            .Select(tree => (tree.Position, MathF.Round(tree.LocalAngles.Y), tree.LocalScale.X, tree.Children.Count)));
    }

    [Theory]
    [InlineData("""{ "layer": "Roof" }""", "bad.json: children[1].layer: there is no layer \"Roof\"")]
    [InlineData("""{ "Camera": { "visibleLayers": ["Unit", "Roof"] } }""", "bad.json: children[1].Camera.visibleLayers: there is no layer \"Roof\"")]
    [InlineData("""{ "copies": [[1, 2, 3], [1]] }""", "bad.json: children[1].copies[1]: expected [x, y, z]")]
    [InlineData("""{ "name": "First" }""", "bad.json: children[1]: there is already an object \"First\"")]
    public void AnErrorInASceneIsLoggedOnceWithItsLocationAndTheRestLoads(string child, string line)
    {
        using var play = new Play(layers, ("bad.json", $$"""{ "children": [{ "name": "First" }, {{child}}] }"""));
        Play.Open("bad");

        Assert.StartsWith(line, Assert.Single(play.Errors));
        Assert.Equal(2, Scene.Roots.Count);
    }

    [Fact]
    public void AnObjectThatLeavesAMirroredParentKeepsItsPositionAndRotation()
    {
        using var play = new Play(("hero.json", """
            { "rect": { "scale": [-1, 1], "rotation": [0, 0, 10] }, "children": [{ "name": "Axe", "rect": { "rotation": [0, 0, 30] } }] }
            """));
        var axe = Resources.Load<Template>("hero")!.Create().Find("Axe")!.Transform;
        axe.Position = new(2, 1, 0);
        var blade = axe.PointToWorld(Vector3.UnitX);
        // The mirrored parent reverses the turn of its child: 10 - 30 = -20, which reads as 340.
        Assert.Equal(340, axe.WorldAngles.Z, 0.01f);

        axe.SetParent(null);

        // A point one unit along the axe's X axis reveals a changed rotation or mirroring that the
        // position alone would not show.
        Assert.InRange(Vector3.Distance(axe.Position, new(2, 1, 0)) + Vector3.Distance(blade, axe.PointToWorld(Vector3.UnitX)), 0, 0.001f);
    }
}
