namespace Vrex.PILVANE;

/// <summary>
/// Weapon whose line first points at the centre of the scene. While the mouse button is held, the line swings to the vertical
/// and back: upwards on the right side of the scene, downwards on the left. The points of the line are in world space, and its
/// speed is in radians per second.
/// </summary>
public class WeaponLogicScript : WeaponWithRay
{
    /// <summary>Seconds for which the button has been held during this swing.</summary>
    float heldTime;

    public override void RayStartPosition() => ray.Points = [Transform.Position, EndOfRay(1, 0)];

    /// <summary>Swings the line by one frame.</summary>
    public void RayMove()
    {
        heldTime += Clock.Delta;
        var (sin, cos) = MathF.SinCos(heldTime * angularSpeed);
        var isOver = cos < 0 && sin < 0;
        if (isOver) heldTime = 0;
        ray.Points[1] = EndOfRay(Math.Abs(cos), isOver ? sin : -sin);
    }

    /// <summary>Creates the model of the weapon, without a parent. Not called yet: the template of this weapon already contains its model.</summary>
    public void CreateModels() => Create(Weapon?.Prefab, parent: null);

    protected override void OnFrame()
    {
        if (InputState.IsDown(Key.MouseLeft)) RayMove();
    }

    Vector3 EndOfRay(float x, float y) => Transform.Position - (Transform.Position.X >= 0 ? 1 : -1) * new Vector3(x, y, 0) * rayLength;
}
