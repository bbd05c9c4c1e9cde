namespace Vrex.TRAFFIC;

/// <summary>The visible part of a vehicle: a body that leans and bounces, and wheels that roll and steer.</summary>
public class VehicleModel : MonoBehaviourBase
{
    const float SquashTime = 0.3f, SquashDepth = 0.2f, DropTime = 0.22f, DropHeight = 2.5f;

    /// <summary>Body of the model. It is painted in the vehicle's colour.</summary>
    public MeshView body = null!;

    /// <summary>Size in metres of the vehicle's collider as part of the traffic. A little smaller than the model.</summary>
    public Vector3 hull = new(1.7f, 1.4f, 3.7f);

    /// <summary>Distance in metres from the model's origin forward to the centre of its collider.</summary>
    public float hullShift;

    /// <summary>Template that draws the skid marks of this model's wheels while it is attached.</summary>
    public Template? skidmarks;

    List<WheelVisual> wheels = [];
    Material? ownMaterial;
    Vector3 rest;
    Routine? bounce;

    /// <summary>Length of the body in metres.</summary>
    public float Length => body.Mesh!.Max.Z - body.Mesh.Min.Z;

    /// <summary>Takes a model from the pool or creates a new one, in its original colour. Returns null if the template is null.</summary>
    public static VehicleModel? Take(Template? template)
    {
        var model = template == null ? null : Pool?.Get<VehicleModel>(template.Name, template);
        model?.Paint(model.ownMaterial);
        return model;
    }

    /// <summary>Paints the body and the hub caps. Null changes nothing.</summary>
    public void Paint(Material? material)
    {
        if (material == null) return;
        body.Material = material;
        foreach (var wheel in wheels) wheel.Get<MeshView>()?.Material = material;
    }

    /// <summary>Turns the wheels as far as the vehicle has moved.</summary>
    public void Roll(float metres)
    {
        if (!body.IsSeen) return;
        foreach (var wheel in wheels) wheel.Roll(metres);
    }

    /// <summary>Turns the front wheels towards an angle in degrees.</summary>
    public void Steer(float angle, float deltaTime)
    {
        foreach (var wheel in wheels)
            if (wheel.Forward) wheel.SetAngle(angle, deltaTime);
    }

    /// <summary>Tilts and lifts the body.</summary>
    /// <param name="pitch">Angle in degrees by which the front is lowered.</param>
    /// <param name="lift">Height of the body in metres above its normal position.</param>
    public void Lean(float pitch, float lift) => (body.Transform.LocalAngles, body.Transform.LocalPosition) = (new(pitch, 0, 0), rest + Vector3.UnitY * lift);

    /// <summary>Plays an animation in which the body is squashed and bounces back.</summary>
    public void Squash() => Bounce(fallTime: 0);

    /// <summary>Lets the model drop onto the road and bounce.</summary>
    public void Drop() => Bounce(DropTime);

    protected override void OnCreated()
    {
        wheels = Object.GetAllBelow<WheelVisual>(evenInactive: true);
        ownMaterial = body.Material;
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
