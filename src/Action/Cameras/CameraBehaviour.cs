namespace Vrex;

/// <summary>Base of main cameras that are an object to move and turn, with the camera itself below it. They listen to the input and the game manager.</summary>
public class CameraBehaviour : StaticBehaviour, IMainCamera
{
    /// <summary>Metres in front of the camera within which the player can aim.</summary>
    const float AimRange = 100;

    /// <summary>The object that is moved and turned.</summary>
    public Transform? transform;

    /// <summary>The camera that draws the picture, somewhere below <see cref="transform"/>.</summary>
    public Camera? mainCamera;

    Transform? root;

    static CameraBehaviour() => Game.Resetting += () => Instance = null;

    /// <summary>Object with the heading that the camera had when this was first read, but without its pitch. Null if there is no camera.</summary>
    public static Transform? Root => Instance.AliveOrNull() is { } rig ? rig.root = rig.root.AliveOrNull() ?? rig.CreateRoot() : null;

    /// <summary>The main camera to which <see cref="Root"/> belongs; null if there is none.</summary>
    protected static CameraBehaviour? Instance { get; set; }

    public override StaticType StaticType => StaticType.MainCamera;
    public virtual ICameraEffecter? Effecter { get; set; }
    public virtual Camera? Camera => mainCamera;
    public Ray RayFromCamera => GetRay();

    /// <summary>The first point that the aiming ray hits, or else the end of the ray.</summary>
    public virtual Vector3 PointFromCamera
    {
        get
        {
            // Without perspective, the picture and the ray may begin far behind the camera.
            var ray = GetRay();
            var range = AimRange - Math.Min(mainCamera?.Near ?? 0, 0);
            return PhysicsWorld.Raycast(ray, range, out var hit) ? hit.Point : ray.At(range);
        }
    }

    Transform IMainCamera.Transform => transform ?? Transform;

    public virtual void SetTarget(Transform? target) { }

    /// <summary>Returns the ray along which the player aims.</summary>
    public virtual Ray GetRay() => RayThrough(Display.Size / 2);

    /// <summary>Sets the rig to the component's own object, and the camera to the first one below it.</summary>
    public void InitComponents()
    {
        transform = Transform;
        mainCamera = Object.GetBelow<Camera>();
    }

    protected Ray RayThrough(Vector2 pixel) => mainCamera?.RayThrough(pixel) ?? new(Transform.Position, Transform.Forward);

    protected override void OnFirstFrame()
    {
        if (transform == null)
        {
            Log.Error("SET transform!!!", this);
            return;
        }
        ExtensionsBase.AddSubscriber(StaticType.Input, this);
        ExtensionsBase.AddSubscriber(StaticType.GameManager, this);
    }

    Transform CreateRoot()
    {
        var created = new SceneObject("Camera Root").Transform;
        created.LocalAngles = (transform ?? Transform).WorldAngles with { X = 0 };
        return created;
    }
}
