namespace Vrex;

/// <summary>Controller of a unit seen from above. Physics moves an invisible body, and the model follows it smoothly.</summary>
public class TopDownPController : PController, IAnimatorHandler
{
    /// <summary>How quickly the model follows the body, as a rate per second.</summary>
    const float GlideRate = 5;

    /// <summary>Fastest pace of the walking animation while the unit is below its usual speed, 0 to 1.</summary>
    const float WalkingPace = 0.4f;

    /// <summary>Radius in metres of the sphere that keeps a <see cref="Transparenter"/> from looking past the player's unit.</summary>
    const float ObstacleRadius = 3.5f;

    Transform? interpolator;
    bool started;

    public override SceneObject Model => (ColliderInfo ?? Object.Add<ColliderInfo>()).Model;

    /// <summary>Parent of the model. It follows the body smoothly.</summary>
    public Transform Interpolator => interpolator ??= CreateInterpolator();

    /// <summary>Moves the model to the body at once. Needed after the unit was put elsewhere, since otherwise its model would glide all the way.</summary>
    public void SnapModel() => Interpolator.Position = Transform.Position;

    public override void Move(float deltaTime)
    {
        CalculateMovement();
        Rigidbody.Velocity = velocity = movement;
        var shown = Interpolator.Position;
        Interpolator.Position = Vector3.Lerp(shown, Position with { Y = shown.Y }, Math.Min(deltaTime * GlideRate, 1));
    }

    protected override Body AddBody() => Object.Add<Body>(body => body.Kind = BodyKind.Sliding);

    protected override void OnEnabled()
    {
        if (interpolator is not { Object.Active: false }) return;
        SnapModel();
        interpolator.Object.Active = true;
    }

    protected override void OnFirstFrame()
    {
        rigidbody = Rigidbody;
        SnapModel();
        AnimatorSystem.InitSimple(this);
        base.OnFirstFrame();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        Move(Clock.Delta);
        Animate();
    }

    /// <summary>Stops the body, which nothing else would brake, and hides the model, which isn't a child of the unit.</summary>
    protected override void OnDisabled()
    {
        rigidbody?.Velocity = Vector3.Zero;
        if (!Object.ActiveInScene) interpolator.AliveOrNull()?.Object.Active = false;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        interpolator.AliveOrNull()?.Object.Destroy();
    }

    /// <summary>Plays the walking animation. A unit at full speed that has moved once keeps running. It faces the place where it will be in a second.</summary>
    void Animate()
    {
        var deflection = axis.LengthSquared();
        started |= deflection > 0;
        AnimatorSystem.Move(movement, Speed < SpeedSetting.min ? Math.Min(deflection, WalkingPace) : started ? 1 : 0);
        if (velocity != Vector3.Zero) AnimatorSystem.Aim((Position + velocity) with { Y = 0 });
    }

    Transform CreateInterpolator()
    {
        var carrier = new SceneObject("interpolator");
        carrier.Transform.Position = Transform.Position;
        Model.Transform.SetParent(carrier.Transform, stay: false);
        Model.Transform.LocalPosition = Vector3.Zero;
        if (!IsMine) return carrier.Transform;
        carrier.Layer = Layers.Named(UnitLayers.PlayerObstacle);
        carrier.Add<Collider>(ball =>
        {
            ball.Form = ColliderForm.Ball;
            ball.Radius = ObstacleRadius;
            ball.Trigger = true;
        });
        return carrier.Transform;
    }
}
