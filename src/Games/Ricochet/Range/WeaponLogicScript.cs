namespace Vrex.PILVANE;

/// <summary>
/// Points its ray at the middle of the scene, and sweeps it to the vertical and back for as long as the button is held:
/// upwards on the right side, downwards on the left. The ray's points are places in the world, and its speed is in radians.
/// </summary>
public class WeaponLogicScript : WeaponWithRay
{
    /// <summary>Seconds for which the button has been held in this sweep.</summary>
    float angle;

    public override void RayStartPosition() => ray.Points = [Transform.Position, EndOfRay(1, 0)];

    public void RayMove()
    {
        angle += Clock.Delta;
        var (sin, cos) = MathF.SinCos(angle * angularSpeed);
        var isOver = cos < 0 && sin < 0;
        if (isOver) angle = 0;
        ray.Points[1] = EndOfRay(Math.Abs(cos), isOver ? sin : -sin);
    }

    public void CreateModels() => Create(Weapon?.Prefab, parent: null);

    protected override void OnFrame()
    {
        if (InputState.IsDown(Key.MouseLeft)) RayMove();
    }

    Vector3 EndOfRay(float x, float y) => Transform.Position - (Transform.Position.X >= 0 ? 1 : -1) * new Vector3(x, y, 0) * rayLength;
}
