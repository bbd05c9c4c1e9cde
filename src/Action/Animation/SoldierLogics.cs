namespace Vrex;

/// <summary>A logic that sets the numbers of a figure with rules.</summary>
public abstract class AnimatorParameterLogic : AnimatorLogic
{
    /// <summary>Missing until the system's first frame.</summary>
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

/// <summary>For the soldier who is steered here: he hears of his way as he sees it himself.</summary>
public class AnimatorSoldier : AnimatorParameterLogic
{
    const int WaysToFall = 5, Alive = -1;
    const float Sideways = 0.1f;

    /// <summary>Going backwards, left and right change places.</summary>
    public override void Move(Vector3 direction, float speed)
    {
        var way = direction == Vector3.Zero ? direction : Vector3.Normalize(direction);
        Animator?.Set("Speed", speed);
        Animator?.Set("Vertical", way.Z);
        Animator?.Set("Horizontal", way.Z < -Sideways ? -way.X : way.X);
    }

    public override void Death()
    {
        var fall = GameRandom.Source.Next(WaysToFall);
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
    public override void Grenade(int state) => Animator?.Trigger("Grenade");

    public override void Climb(bool enable, float direction)
    {
        Animator?.Set("Climb", enable);
        Animator?.Set("ClimbDirection", direction);
    }
}

/// <summary>For a soldier whom something else turns: he hears of his way in the world, and tells his figure angles.</summary>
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

/// <summary>For a figure with few moves. No <see cref="AnimatorLogicType"/> stands for it: it is handed to the system.</summary>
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

/// <summary>What logics and systems alike work out and tell their figures.</summary>
public static class AnimatorExtensions
{
    const float FlinchSeconds = 0.2f, LeastPace = 0.1f;

    /// <summary>Degrees to the right of where it faces.</summary>
    public static float AngleTo(this Transform root, Vector3 direction) => ExtensionMethods.AngleSigned(root.Forward, direction, Vector3.UnitY);

    public static Vector3 ToLocalDirection(this Transform root, Vector3 direction) => Vector3.Transform(direction, Quaternion.Inverse(root.Rotation));

    /// <summary>A share of the way to that direction, about the vertical alone.</summary>
    public static void TurnTowards(this Transform root, Vector3 direction, float sharePerSecond)
    {
        direction.Y = 0;
        if (direction != Vector3.Zero) root.Rotation = Quaternion.Slerp(root.Rotation, EulerAngles.LookRotation(direction), Math.Min(sharePerSecond * Clock.Delta, 1));
    }

    /// <summary>One who stands keeps the angle of his last steps.</summary>
    public static void SetSpeedAndAngle(this Animator animator, float speed, string angleName, float angle)
    {
        animator.Set("Speed", speed);
        if (speed > LeastPace) animator.Set(angleName, angle);
    }

    public static IEnumerator<Wait> PulseFlag(this Animator? animator, string flag)
    {
        animator?.Set(flag, true);
        yield return Wait.Seconds(FlinchSeconds);
        animator?.Set(flag, false);
    }
}
