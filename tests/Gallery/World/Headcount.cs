using Vrex;

namespace Gallery;

/// <summary>Floats over a gathering and says how many they are.</summary>
public sealed class Headcount : ItemContext
{
    public Gathering? crowd;
    public Label? number;
    public Widget? pill;

    protected override void OnFirstFrame()
    {
        (number!.Text, pill!.Color) = ($"{crowd!.count}", crowd.coat.Color);
        SetTarget(crowd.Leader);
    }
}

/// <summary>Tells the framework through which camera the scene is seen.</summary>
public sealed class Onlooker : StaticBehaviour, IMainCamera
{
    public override StaticType StaticType => StaticType.MainCamera;
    public Camera? Camera => Get<Camera>();
}
