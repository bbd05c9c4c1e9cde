using Vrex;

namespace Gallery;

/// <summary>Floats over a gathering and says how many they are.</summary>
public sealed class CrowdSizeLabel : ItemContext
{
    public RunningCrowd? crowd;
    public Label? number;
    public Widget? pill;

    protected override void OnFirstFrame()
    {
        (number!.Text, pill!.Color) = ($"{crowd!.count}", crowd.material.Color);
        SetTarget(crowd.Leader);
    }
}

/// <summary>Tells the framework through which camera the scene is seen.</summary>
public sealed class GalleryCamera : StaticBehaviour, IMainCamera
{
    public override StaticType StaticType => StaticType.MainCamera;
    public Camera? Camera => Get<Camera>();
}
