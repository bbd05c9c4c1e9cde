namespace Vrex;

/// <summary>Base of the logics that set the parameters of an animator with transitions.</summary>
public abstract class AnimatorParameterLogic : AnimatorLogic
{
    /// <summary>Animator of the model; null until the first frame of its <see cref="AnimatorSystemBase"/>.</summary>
    protected Animator? Animator { get; private set; }

    public override void Init(AnimatorSystemBase animatorSystemBase, params object?[] parameters)
    {
        base.Init(animatorSystemBase, parameters);
        Animator = animatorSystemBase.Animator;
    }

    public override void Crouch(bool value) => Animator?.Set("Crouch", value);
    public override void SetWeapon(int weapon) => Animator?.Set("WeaponClass", 1);

    protected void TurnTo(Vector3 point)
    {
        if (Root != null) TurnTowards(point - Root.Position);
    }
}

/// <summary>Logic for a soldier who is controlled on this computer. The direction of movement is relative to the soldier.</summary>
public class AnimatorSoldier : AnimatorParameterLogic
{
    const int WaysToFall = 5, Alive = -1;
    const float Sideways = 0.1f;

    /// <summary>Sets speed and direction. When the soldier goes backwards, left and right change places.</summary>
    public override void Move(Vector3 direction, float speed)
    {
        var way = direction == Vector3.Zero ? direction : Vector3.Normalize(direction);
        Animator?.Set("Speed", speed);
        Animator?.Set("Vertical", way.Z);
        Animator?.Set("Horizontal", way.Z < -Sideways ? -way.X : way.X);
    }

    public override void Death()
    {
        var fall = GameRandom.Generator.Next(WaysToFall);
        Log.Info($"Death: {fall}", Root);
        Animator?.Set("Death", fall);
    }

    public override void Aim(Vector3 point) => TurnTo(point);
    public override void Hit() => Animator?.Trigger("Hit");
    public override void Jump(int jumpState) => Animator?.Set("AirState", jumpState);
    public override void Respawn() => Animator?.Set("Death", Alive);
    public override void Reload(bool value) => Animator?.Trigger("Reload");
    public override void State(int state) => Animator?.Set("State", state);
    public override void Shoot(int state) => Animator?.Set("ShootState", state);
    public override void Grenade(int state)
    {
        if (state > 0) Animator?.Trigger("Grenade");
    }

    public override void Climb(bool enable, float direction)
    {
        Animator?.Set("Climb", enable);
        Animator?.Set("ClimbDirection", direction);
    }
}

/// <summary>Logic for a soldier who is turned by something else. The direction of movement is in world space, and the animator gets angles.</summary>
public class AnimatorRifleman : AnimatorParameterLogic
{
    const float Standing = 0.05f;

    public override void Move(Vector3 direction, float speed)
    {
        if (Root == null || Animator == null) return;
        var angle = -Root.AngleTo(direction with { Y = 0 });
        var own = Root.ToLocalDirection(direction with { Y = 0 });
        Animator.Set("InputMagnitude", speed);
        Animator.Set("InputAngle", angle);
        Animator.Set("Horizontal", own.X);
        Animator.Set("Vertical", own.Z);
        Animator.Set(speed > Standing ? "WalkStartAngle" : "WalkStopAngle", angle);
        Animator.Set("IsStopRU", speed <= Standing);
    }

    public override void Aim(Vector3 point) => Animator?.Set("HorAimAngle", Root!.AngleTo(point - Root!.Position));
    public override void Hit() => Animator?.Set("IsHit1", false);
    public override void Jump(int jumpState) => Animator?.Trigger("Jump");
    public override void Death() => Animator?.Set("IsDead", true);
    public override void Respawn() => Animator?.Set("IsDead", false);
    public override void Reload(bool value) => Animator?.Set("IsReload", value);
}

/// <summary>
/// Logic for a character with few animations. It has no <see cref="AnimatorLogicType"/>, but is set as
/// <see cref="AnimatorSystemBase.Logic"/>.
/// </summary>
public class AnimatorSimple : AnimatorParameterLogic
{
    AnimatorSystemBase? system;

    public override void Init(AnimatorSystemBase animatorSystemBase, params object?[] parameters) => base.Init(system = animatorSystemBase, parameters);

    public override void Move(Vector3 direction, float speed) => Animator?.SetSpeedAndAngle(speed, "AngleMovement", Root!.AngleTo(direction with { Y = 0 }));
    public override void Aim(Vector3 point) => TurnTo(point);
    public override void Hit() => system?.StartRoutine(Animator.PulseFlag("Hit"));
    public override void Jump(int jumpState) => Animator?.Trigger("Jump");
    public override void Death() => Animator?.Set("Dead", true);
    public override void Respawn() => Animator?.Set("Dead", false);
    public override void Reload(bool value) => Animator?.Set("IsReload", value);
}

/// <summary>Calculations that the animator logics and systems share.</summary>
public static class AnimatorExtensions
{
    const float FlinchSeconds = 0.2f, LeastPace = 0.1f;

    /// <summary>Returns the angle between an object's forward direction and another direction in degrees, positive to the right.</summary>
    public static float AngleTo(this Transform root, Vector3 direction) => ExtensionMethods.AngleSigned(root.Forward, direction, Vector3.UnitY);

    /// <summary>Converts a direction from world space to the object's local space.</summary>
    public static Vector3 ToLocalDirection(this Transform root, Vector3 direction) => Vector3.Transform(direction, Quaternion.Inverse(root.Rotation));

    /// <summary>Turns an object around the vertical axis towards a direction for one frame. The turn gets slower towards its end.</summary>
    /// <param name="rate">How quickly the object turns, as a rate per second.</param>
    public static void TurnTowards(this Transform root, Vector3 direction, float rate)
    {
        direction.Y = 0;
        if (direction != Vector3.Zero) root.Rotation = Quaternion.Slerp(root.Rotation, EulerAngles.LookRotation(direction), Clock.SmoothingFactor(rate));
    }

    /// <summary>Sets the speed and the angle. While the character stands, the angle of its last steps stays.</summary>
    public static void SetSpeedAndAngle(this Animator animator, float speed, string angleName, float angle)
    {
        animator.Set("Speed", speed);
        if (speed > LeastPace) animator.Set(angleName, angle);
    }

    /// <summary>Sets an animator flag for a moment.</summary>
    public static IEnumerator<Wait> PulseFlag(this Animator? animator, string flag)
    {
        animator?.Set(flag, true);
        yield return Wait.Seconds(FlinchSeconds);
        animator?.Set(flag, false);
    }
}
