namespace Vrex.TRAFFIC;

/// <summary>What one sees of a vehicle: a body that leans and squashes, on wheels that roll and steer.</summary>
public class VehicleModel : MonoBehaviourBase
{
    const float SquashTime = 0.3f, SquashDepth = 0.2f, DropTime = 0.22f, DropHeight = 2.5f;

    /// <summary>It takes the vehicle's colour.</summary>
    public MeshView body = null!;

    /// <summary>The box with which it takes part in the traffic, a little smaller than it looks, and how far ahead of the origin its middle is.</summary>
    public Vector3 hull = new(1.7f, 1.4f, 3.7f);
    public float hullShift;

    /// <summary>Draws the marks of its wheels, for as long as it is carried along.</summary>
    public Template? skidmarks;

    List<WheelVisual> wheels = [];
    Material? ownCoat;
    Vector3 rest;
    Routine? bounce;

    public float Length => body.Mesh!.Max.Z - body.Mesh.Min.Z;

    /// <summary>From the pool, where models wait under their template's name, or else a new one. It has its template's colour.</summary>
    public static VehicleModel? Take(Template? template)
    {
        var model = template == null ? null : Pool?.Get<VehicleModel>(template.Name, template);
        model?.Paint(model.ownCoat);
        return model;
    }

    public void Paint(Material? material)
    {
        if (material == null) return;
        body.Material = material;
        foreach (var wheel in wheels) wheel.Get<MeshView>()?.Material = material;
    }

    public void Roll(float metres)
    {
        if (!body.IsSeen) return;
        foreach (var wheel in wheels) wheel.Roll(metres);
    }

    public void Steer(float angle, float deltaTime)
    {
        foreach (var wheel in wheels)
            if (wheel.Forward) wheel.SetAngle(angle, deltaTime);
    }

    /// <param name="pitch">Degrees by which the nose dips.</param>
    /// <param name="lift">Metres above the springs.</param>
    public void Lean(float pitch, float lift) => (body.Transform.LocalAngles, body.Transform.LocalPosition) = (new(pitch, 0, 0), rest + Vector3.UnitY * lift);

    public void Squash() => Bounce(fallTime: 0);

    /// <summary>Falls to where it stands, and lands with a squash.</summary>
    public void Drop() => Bounce(DropTime);

    protected override void OnCreated()
    {
        wheels = Object.GetAllBelow<WheelVisual>();
        ownCoat = body.Material;
        rest = body.Transform.LocalPosition;
    }

    protected override void OnEnabled()
    {
        body.Transform.LocalScale = Vector3.One;
        Lean(0, 0);
    }

    void Bounce(float fallTime)
    {
        bounce?.Stop();
        bounce = StartRoutine(FallAndSquash(fallTime));
    }

    IEnumerator<Wait> FallAndSquash(float fallTime)
    {
        for (var time = 0f; time < fallTime; time += Clock.Delta)
        {
            Transform.LocalPosition = Vector3.UnitY * DropHeight * (1 - Easing.In(time / fallTime, 2));
            yield return Wait.NextFrame;
        }
        Transform.LocalPosition = Vector3.Zero;
        for (var time = 0f; time < SquashTime; time += Clock.Delta)
        {
            var share = time / SquashTime;
            var depth = SquashDepth * MathF.Cos(share * MathF.Tau) * (1 - share);
            body.Transform.LocalScale = new(1 + depth, 1 - depth, 1 + depth);
            yield return Wait.NextFrame;
        }
        body.Transform.LocalScale = Vector3.One;
    }
}
