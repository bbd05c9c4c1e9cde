namespace Vrex;

/// <summary>Draws a first-person view to the target that lies nearest to its middle.</summary>
public class AutoAimer
{
    /// <summary>What is nearer needs no help.</summary>
    const float LeastDistance = 10;

    /// <summary>Degrees from the middle within which a target is taken, and beyond which it is lost.</summary>
    const float CatchAngle = 4, LoseAngle = 6;
    const float TurnRate = 4;

    /// <summary>What blocks the view.</summary>
    public LayerMask mask;

    Transform root = null!, camera = null!;

    public bool Active => Target != null;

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

    /// <param name="root">What turns left and right.</param>
    /// <param name="camera">What turns up and down.</param>
    public void Init(Transform root, Transform camera) => (this.root, this.camera) = (root, camera);

    /// <summary>Looks for a target, unless it has one. The dead are none.</summary>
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

    /// <returns>The look input, of which there is none while it steers.</returns>
    public Vector2 Update(float recoil)
    {
        if (Target?.Transform.Position is not { } place) return Vector2.Zero;
        Rotate(place + Vector3.UnitY * recoil, camera, Vector3.UnitX);
        Rotate(place + Vector3.UnitY * recoil, root, Vector3.UnitY);
        if (AngleTo(place) >= LoseAngle || IsHidden(place)) Target = null;
        return Vector2.Zero;
    }

    public static void Rotate(Vector3 point, Transform transform, Vector3 axis)
    {
        transform.Rotation = Quaternion.Lerp(transform.Rotation, EulerAngles.LookRotation(point - transform.Position), Math.Min(Clock.Delta * TurnRate, 1));
        AimingSystemBase.ConstrainToAxis(axis, transform);
    }

    public void OnTargetDestroy() => Target = null;

    float AngleTo(Vector3 place) => float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(camera.Forward, Vector3.Normalize(place - camera.Position)), -1, 1)));
    bool IsHidden(Vector3 place) => PhysicsWorld.RaycastBetween(camera.Position, place, out _, mask);
    static bool IsDead(IAimingTarget target) => target.Transform.Object.GetAbove<IHitPointsSystem>() is { IsDead: true };
}
