using Vrex;

namespace Gallery;

/// <summary>Label above a crowd that shows its size.</summary>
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

/// <summary>Registers its camera as the main camera of the framework.</summary>
public sealed class GalleryCamera : StaticBehaviour, IMainCamera
{
    public override StaticType StaticType => StaticType.MainCamera;
    public Camera? Camera => Get<Camera>();
}
