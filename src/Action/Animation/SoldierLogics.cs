namespace Vrex;

/// <summary>A logic that sets the numbers of a figure with rules.</summary>
public abstract class FigureLogic : AnimatorLogic
{
    /// <summary>Missing until the system's first frame.</summary>
    protected Figure? Figure { get; private set; }

    public override void Init(AnimatorSystemBase animatorSystemBase, params object?[] parameters)
    {
        base.Init(animatorSystemBase, parameters);
        Figure = animatorSystemBase.Animator;
    }

    public override void Crouch(bool value) => Figure?.Set("Crouch", value);
    public override void SetWeapon(int weapon) => Figure?.Set("WeaponClass", 1);

    protected void TurnTo(Vector3 point)
    {
        if (Root != null) TurnAlong(point - Root.Position);
    }
}

/// <summary>For the soldier who is steered here: he hears of his way as he sees it himself.</summary>
public class AnimatorSoldier : FigureLogic
{
    const int WaysToFall = 5, Alive = -1;
    const float Sideways = 0.1f;

    /// <summary>Going backwards, left and right change places.</summary>
    public override void Move(Vector3 direction, float speed)
    {
        var way = direction == Vector3.Zero ? direction : Vector3.Normalize(direction);
        Figure?.Set("Speed", speed);
        Figure?.Set("Vertical", way.Z);
        Figure?.Set("Horizontal", way.Z < -Sideways ? -way.X : way.X);
    }

    public override void Death()
    {
        var fall = Dice.Source.Next(WaysToFall);
        Log.Info($"Death: {fall}", Root);
        Figure?.Set("Death", fall);
    }

    public override void Aim(Vector3 point) => TurnTo(point);
    public override void Hit() => Figure?.Strike("Hit");
    public override void Jump(int jumpState) => Figure?.Set("AirState", jumpState);
    public override void Respawn() => Figure?.Set("Death", Alive);
    public override void Reload(bool value) => Figure?.Strike("Reload");
    public override void State(int state) => Figure?.Set("State", state);
    public override void Shoot(int state) => Figure?.Set("ShootState", state);
    public override void Grenade(int state) => Figure?.Strike("Grenade");

    public override void Climb(bool enable, float direction)
    {
        Figure?.Set("Climb", enable);
        Figure?.Set("ClimbDirection", direction);
    }
}

/// <summary>For a soldier whom something else turns: he hears of his way in the world, and tells his figure angles.</summary>
public class AnimatorRifleman : FigureLogic
{
    const float Standing = 0.05f;

    public override void Move(Vector3 direction, float speed)
    {
        if (Root == null || Figure == null) return;
        var angle = -Root.AngleTo(direction with { Y = 0 });
        var own = Root.AsItSees(direction with { Y = 0 });
        Figure.Set("InputMagnitude", speed);
        Figure.Set("InputAngle", angle);
        Figure.Set("Horizontal", own.X);
        Figure.Set("Vertical", own.Z);
        Figure.Set(speed > Standing ? "WalkStartAngle" : "WalkStopAngle", angle);
        Figure.Set("IsStopRU", speed <= Standing);
    }

    public override void Aim(Vector3 point) => Figure?.Set("HorAimAngle", Root!.AngleTo(point - Root!.Position));
    public override void Hit() => Figure?.Set("IsHit1", false);
    public override void Jump(int jumpState) => Figure?.Strike("Jump");
    public override void Death() => Figure?.Set("IsDead", true);
    public override void Respawn() => Figure?.Set("IsDead", false);
    public override void Reload(bool value) => Figure?.Set("IsReload", value);
}

/// <summary>For a figure with few moves. No <see cref="AnimatorLogicType"/> stands for it: it is handed to the system.</summary>
public class AnimatorSimple : FigureLogic
{
    AnimatorSystemBase? system;

    public override void Init(AnimatorSystemBase animatorSystemBase, params object?[] parameters) => base.Init(system = animatorSystemBase, parameters);

    public override void Move(Vector3 direction, float speed) => Figure?.SetPace(speed, "AngleMovement", Root!.AngleTo(direction with { Y = 0 }));
    public override void Aim(Vector3 point) => TurnTo(point);
    public override void Hit() => system?.StartRoutine(Figure.Flinch("Hit"));
    public override void Jump(int jumpState) => Figure?.Strike("Jump");
    public override void Death() => Figure?.Set("Dead", true);
    public override void Respawn() => Figure?.Set("Dead", false);
    public override void Reload(bool value) => Figure?.Set("IsReload", value);
}

/// <summary>What logics and systems alike work out and tell their figures.</summary>
public static class FigureWords
{
    const float FlinchSeconds = 0.2f, LeastPace = 0.1f;

    /// <summary>Degrees to the right of where it faces.</summary>
    public static float AngleTo(this Transform root, Vector3 direction) => ExtensionMethods.AngleSigned(root.Forward, direction, Vector3.UnitY);

    public static Vector3 AsItSees(this Transform root, Vector3 direction) => Vector3.Transform(direction, Quaternion.Inverse(root.Rotation));

    /// <summary>A share of the way to that direction, about the vertical alone.</summary>
    public static void TurnAlong(this Transform root, Vector3 direction, float sharePerSecond)
    {
        direction.Y = 0;
        if (direction != Vector3.Zero) root.Rotation = Quaternion.Slerp(root.Rotation, Angles.Along(direction), Math.Min(sharePerSecond * Clock.Delta, 1));
    }

    /// <summary>One who stands keeps the angle of his last steps.</summary>
    public static void SetPace(this Figure figure, float speed, string angleName, float angle)
    {
        figure.Set("Speed", speed);
        if (speed > LeastPace) figure.Set(angleName, angle);
    }

    public static IEnumerator<Wait> Flinch(this Figure? figure, string flag)
    {
        figure?.Set(flag, true);
        yield return Wait.Seconds(FlinchSeconds);
        figure?.Set(flag, false);
    }
}
