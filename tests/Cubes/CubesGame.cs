using Vrex.CRAFT;

namespace Cubes.Tests;

/// <summary>The real sandbox in a wide window, played with pointer and keys.</summary>
public sealed class CubesGame : RunningGame
{
    public CubesGame(params (string, string)[] files) : base("cubes", files)
    {
        Start(Play.Begin);
    }

    public static FieldController Field => Scene.FindComponent<FieldController>()!;
    public static IEnumerable<Vector3> Corners => Field.Cubes.Select(cube => cube.Transform.Position);
    public static IEnumerable<string> Kinds => Field.Cubes.Select(cube => Path.GetFileName(cube.Name));
    public static IEnumerable<float> Opacities => Field.Cubes.Select(cube => cube.GetBelow<MeshView>()!.Material.Color.A);
    public static Toggle[] Tray => [.. Find("Kinds").GetAllBelow<Toggle>()];

    public static void Choose(int kind) => Play.Tap(Play.MiddleOf(Tray[kind].Object));

    public static void Click(float x, float y, float z)
    {
        Play.TapWorld(new(x, y, z));
        Play.Wait(0.1);
    }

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
