namespace Vrex;

/// <summary>A rig that is the game's main camera. It hears the input and the game manager.</summary>
public class CameraBehaviour : StaticBehaviour, IMainCamera
{
    /// <summary>How far before the camera one can aim.</summary>
    const float AimRange = 100;

    /// <summary>What is moved and turned.</summary>
    public Transform? transform;

    /// <summary>What draws, somewhere below that.</summary>
    public Camera? mainCamera;

    Transform? root;

    static CameraBehaviour() => Game.Resetting += () => Instance = null;

    /// <summary>An object that is turned as the rig was when it was first asked for, but for its pitch.</summary>
    public static Transform? Root => Instance.AliveOrNull() is { } rig ? rig.root = rig.root.AliveOrNull() ?? rig.CreateRoot() : null;

    /// <summary>The rig that <see cref="Root"/> belongs to.</summary>
    protected static CameraBehaviour? Instance { get; set; }

    public override StaticType StaticType => StaticType.MainCamera;
    public virtual ICameraEffecter? Effecter { get; set; }
    public virtual Camera? Camera => mainCamera;
    public Ray RayFromCamera => GetRay();

    /// <summary>Where the ray hits, or else its far end.</summary>
    public virtual Vector3 PointFromCamera
    {
        get
        {
            // Without perspective the picture, and with it the ray, may begin far behind the camera.
            var ray = GetRay();
            var range = AimRange - Math.Min(mainCamera?.Near ?? 0, 0);
            return PhysicsWorld.Raycast(ray, range, out var hit) ? hit.Point : ray.At(range);
        }
    }

    Transform IMainCamera.Transform => transform ?? Transform;

    public virtual void SetTarget(Transform? target) { }
    public virtual Ray GetRay() => RayThrough(Display.Size / 2);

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
