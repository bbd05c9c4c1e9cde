using Vrex.UI;

namespace Shooter.Tests;

/// <summary>Plays a battle for a <see cref="SimulatedPlayer"/>. He walks towards the nearest enemy, reacts late, and aims inaccurately.</summary>
/// <param name="slowness">Factor for his reaction time and his aiming error. He also turns more slowly by this factor.</param>
sealed class SimulatedPlayerInBattle(Random chance, float slowness = 1)
{
    /// <summary>Seconds until he reacts to an enemy who has come into sight.</summary>
    const float Reaction = 0.6f;

    /// <summary>Seconds between two decisions about where to go and where to aim.</summary>
    const float Thought = 0.3f;

    /// <summary>Greatest distance in metres at which he sees an enemy.</summary>
    const float Sight = 25;

    /// <summary>Distance in metres from the enemy at which he stops.</summary>
    const float Near = 10;

    /// <summary>Greatest aiming error on each axis, in metres.</summary>
    const float Shake = 0.9f;

    /// <summary>Degrees by which the camera turns when the mouse moves by one pixel.</summary>
    const float PerPixel = 0.1f;

    /// <summary>Greatest turning speed in degrees per second.</summary>
    const float FastestTurn = 200;

    /// <summary>Angle in degrees between aim and enemy within which he fires.</summary>
    const float Cone = 8;

    readonly HitPointsSystem me = HudExtensions.GetFromPlayer<HitPointsSystem>()!;
    readonly Vector3[] corners = new Vector3[64];
    readonly HashSet<Key> held = [];
    Transform? enemy;
    Vector3 nextCorner, error;
    double thinkAt, hiddenAt;

    Vector3 Place => me.Transform.Position;
    bool SeesEnemy => enemy != null && Clock.Time - hiddenAt > Reaction * slowness;

    public void FightWhile(Func<bool> isOn)
    {
        while (isOn())
        {
            if (Clock.Time >= thinkAt) Think();
            if (me.IsDead || enemy == null) Rest();
            else Act(ChestOf(enemy) + error);
        }
        Rest();
    }

    static Vector3 ChestOf(Transform unit) => unit.Position + Vector3.UnitY;

    /// <summary>Returns the yaw and the elevation of a direction, in degrees.</summary>
    static Vector2 Bearing(Vector3 way) => new Vector2(MathF.Atan2(way.X, way.Z), MathF.Asin(Vector3.Normalize(way).Y)) * (180 / MathF.PI);

    void Think()
    {
        thinkAt = Clock.Time + Thought * slowness;
        enemy = BattleScreen.Players.Where(player => player.TeamID != me.Team && !player.Transform.Object.Get<HitPointsSystem>()!.IsDead)
            .Select(player => player.Transform).MinBy(unit => Vector3.Distance(unit.Position, Place));
        if (enemy == null) return;
        if (Vector3.Distance(enemy.Position, Place) > Sight || PhysicsWorld.RaycastBetween(ChestOf(me.Transform), ChestOf(enemy), out _, LayerMask.Of("Wall"))) hiddenAt = Clock.Time;
        error = new Vector3(Draw(), Draw() / 2, Draw()) * Shake * slowness;
        var count = NavigationArea.Current!.FindPath(Place, enemy.Position, corners);
        nextCorner = corners.Take(count).FirstOrDefault(corner => Vector3.Distance(corner, Place with { Y = corner.Y }) > 1, enemy.Position);
    }

    float Draw() => chance.NextSingle() * 2 - 1;

    void Act(Vector3 aim)
    {
        var (eye, usesMouse) = (Camera.Main!.Transform, MonoBehaviourBase.MainCamera is AimingCamera);
        var off = Bearing(SeesEnemy ? aim - eye.Position : (nextCorner - Place) with { Y = 0 }) - Bearing(eye.Forward);
        off.X = MathF.IEEERemainder(off.X, 360);
        Walk(SeesEnemy && usesMouse && Vector3.Distance(aim, Place) < Near ? Vector3.Zero : nextCorner - Place, eye.Right);
        Set(Key.MouseLeft, SeesEnemy && (!usesMouse || off.Length() < Cone));
        var most = new Vector2(FastestTurn / slowness / Play.FrameRate);
        Play.MoveMouse(usesMouse ? Vector2.Clamp(off / 3, -most, most) / PerPixel : Vector2.Zero);
    }

    void Walk(Vector3 way, Vector3 right)
    {
        var (sideways, ahead) = (Vector3.Dot(way, right), Vector3.Dot(way, Vector3.Cross(right, Vector3.UnitY)));
        var least = way.Length() / 3;
        Set(Key.D, sideways > least);
        Set(Key.A, sideways < -least);
        Set(Key.W, ahead > least);
        Set(Key.S, ahead < -least);
    }

    void Set(Key key, bool down)
    {
        if (down && held.Add(key)) InputState.KeyDown(key);
        if (!down && held.Remove(key)) InputState.KeyUp(key);
    }

    void Rest()
    {
        Play.LetGo([.. held]);
        held.Clear();
    }
}
