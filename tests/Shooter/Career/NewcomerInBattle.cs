using Vrex.UI;

namespace Shooter.Tests;

/// <summary>A <see cref="Newcomer"/> in battle: he walks towards the nearest enemy, notices him late, and aims with a shaky mouse.</summary>
/// <param name="slowness">By what his reaction is later, his turns slower and his aim farther off.</param>
sealed class NewcomerInBattle(Random chance, float slowness = 1)
{
    /// <summary>Seconds: until he answers an enemy who has come into sight, and between two thoughts about way and aim.</summary>
    const float Reaction = 0.6f, Thought = 0.3f;

    /// <summary>Metres: how far he sees, how near he goes, and by how much his aim is off at most.</summary>
    const float Sight = 25, Near = 10, Shake = 0.9f;

    /// <summary>Degrees: for a pixel of the mouse, the most in a second, and those beside the enemy within which he fires.</summary>
    const float PerPixel = 0.1f, FastestTurn = 200, Cone = 8;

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

    /// <summary>Yaw and elevation.</summary>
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
