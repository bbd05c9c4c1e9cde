namespace Vrex;

/// <summary>Auto-aim, or aim assist: turns a first-person view to the target nearest to the middle of the view.</summary>
public class AutoAimer
{
    /// <summary>Metres within which targets are ignored, since they are easy to hit without help.</summary>
    const float LeastDistance = 10;

    /// <summary>Degrees from the middle of the view within which a target is caught, and beyond which it is lost.</summary>
    const float CatchAngle = 4, LoseAngle = 6;
    const float TurnRate = 4;

    /// <summary>Layers that block the view to a target.</summary>
    public LayerMask mask;

    Transform root = null!, camera = null!;

    /// <summary>Whether the view is being turned to a target.</summary>
    public bool Active => Target != null;

    /// <summary>The target that the view is turned to; null if there is none.</summary>
    public IAimingTarget? Target
    {
        get;
        set
        {
            field?.OnDestroyEvent -= OnTargetDestroy;
            field = value;
            field?.OnDestroyEvent += OnTargetDestroy;
        }
    }

    /// <summary>Sets the two objects that make up the view.</summary>
    /// <param name="root">Object that turns left and right.</param>
    /// <param name="camera">Object that turns up and down.</param>
    public void Init(Transform root, Transform camera) => (this.root, this.camera) = (root, camera);

    /// <summary>Looks for a target, unless there is one already. Dead units are ignored.</summary>
    public void Check()
    {
        if (Active || AimingTargetsContainer.Current is not { } container) return;
        var least = CatchAngle;
        foreach (var target in container.Targets)
        {
            var place = target.Transform.Position;
            if (Vector3.Distance(camera.Position, place) < LeastDistance || AngleTo(place) >= least || IsHidden(place) || IsDead(target)) continue;
            Target = target;
            least = AngleTo(place);
        }
    }

    /// <summary>Turns the view towards the target, and drops a target that is out of sight.</summary>
    /// <param name="recoil">Metres by which to aim above the target.</param>
    /// <returns>Look input for the camera. Always zero, since the player doesn't turn the view meanwhile.</returns>
    public Vector2 Update(float recoil)
    {
        if (Target?.Transform.Position is not { } place) return Vector2.Zero;
        Rotate(place + Vector3.UnitY * recoil, camera, Vector3.UnitX);
        Rotate(place + Vector3.UnitY * recoil, root, Vector3.UnitY);
        if (AngleTo(place) >= LoseAngle || IsHidden(place)) Target = null;
        return Vector2.Zero;
    }

    /// <summary>Turns an object a little towards the point, around one axis only.</summary>
    public static void Rotate(Vector3 point, Transform transform, Vector3 axis)
    {
        transform.Rotation = Quaternion.Lerp(transform.Rotation, EulerAngles.LookRotation(point - transform.Position), Clock.SmoothingFactor(TurnRate));
        AimingSystemBase.ConstrainToAxis(axis, transform);
    }

    public void OnTargetDestroy() => Target = null;

    float AngleTo(Vector3 place) => float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(camera.Forward, Vector3.Normalize(place - camera.Position)), -1, 1)));
    bool IsHidden(Vector3 place) => PhysicsWorld.RaycastBetween(camera.Position, place, out _, mask);
    static bool IsDead(IAimingTarget target) => target.Transform.Object.GetAbove<IHitPointsSystem>() is { IsDead: true };
}
