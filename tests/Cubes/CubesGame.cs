using Vrex.CRAFT;

namespace Cubes.Tests;

/// <summary>Runs the cubes sandbox in a wide window.</summary>
public sealed class CubesGame : RunningGame
{
    public CubesGame(params (string, string)[] files) : base("cubes", files)
    {
        Start(Play.Begin);
    }

    public static FieldController Field => Scene.FindComponent<FieldController>()!;

    /// <summary>Positions of all added cubes, in the order in which they were added. The position of a cube is its lower corner.</summary>
    public static IEnumerable<Vector3> Corners => Field.Cubes.Select(cube => cube.Transform.Position);

    /// <summary>Kinds of all added cubes, such as "brick".</summary>
    public static IEnumerable<string> Kinds => Field.Cubes.Select(cube => Path.GetFileName(cube.Name));

    /// <summary>Opacities of all added cubes, from 0 to 1.</summary>
    public static IEnumerable<float> Opacities => Field.Cubes.Select(cube => cube.GetBelow<MeshView>()!.Material.Color.A);

    /// <summary>Toggles that choose the kind of the next cube.</summary>
    public static Toggle[] KindToggles => [.. Find("Kinds").GetAllBelow<Toggle>()];

    /// <summary>Chooses a kind of cube by its index in the list.</summary>
    public static void Choose(int kind) => Play.Tap(Play.MiddleOf(KindToggles[kind].Object));

    /// <summary>Clicks where the camera shows a point of the scene.</summary>
    public static void Click(float x, float y, float z)
    {
        Play.TapWorld(new(x, y, z));
        Play.Wait(0.1);
    }

    /// <summary>Presses and releases a key, and waits until the next one is accepted.</summary>
    public static void Strike(Key key)
    {
        Play.Strike(key);
        Play.Wait(0.6);
    }

    protected override void Open()
    {
        Display.Size = new(1280, 720);
        base.Open();
    }
}
