namespace Vrex;

/// <summary>
/// First-person camera for fights. It turns with the mouse, more slowly through the scope, and kicks with each shot. It
/// moves smoothly between standing, crouching and lying. Its own object takes the pitch; a second camera draws the hands in
/// front of the scene.
/// </summary>
public class FirstPersonCamera : AimingCamera
{
    const float GlideRate = 2, RecoilDelay = 0.04f;

    /// <summary>Seconds without a mouse movement after which the auto-aim may turn the view. A slow hand moves the mouse only in some frames.</summary>
    const double HandAtRest = 0.05;

    /// <summary>Metres that the hands move back for each degree of recoil.</summary>
    const float HandsKick = 1f / 60;

    /// <summary>Mouse sensitivity without and with the scope: sixty times the degrees of yaw and pitch for one unit of the mouse axes.</summary>
    public Vector2 sencitivityNormal = new(100, 50), sencitivityZoom = new(10, 5);

    /// <summary>Pitch (x) and yaw (y) of the view in degrees.</summary>
    public Vector2 currentEulerAngles;

    /// <summary>Object that takes the yaw.</summary>
    public Transform? rotationObject;

    /// <summary>Places of the camera while the unit stands and while it crouches.</summary>
    public Transform? normalPosition, crouchPosition;

    /// <summary>Place of the camera while the unit is dead.</summary>
    public Transform? deathPosition;

    /// <summary>Camera that draws the hands. Its second child must be the hands.</summary>
    public Camera? handsCamera;
    public Recoil recoil = new();
    public AutoAimer autoAimer = new();

    Vector2 axis;
    Vector3 handsPos;
    Transform? currentPosition;
    double movedAt = double.NegativeInfinity;

    public override ICameraEffecter? Effecter { get => field ??= Get<ICameraEffecter>(); set; }

    /// <summary>Whether the player looks through the scope.</summary>
    public bool InZoom => Effecter is { InZoom: true };

    /// <summary>Current mouse sensitivity. The closer the zoom, the nearer it is to <see cref="sencitivityZoom"/>. The player's option scales it.</summary>
    public Vector2 Sencitivity =>
        (InZoom ? Vector2.Lerp(sencitivityZoom, sencitivityNormal, Effecter!.ZoomFOV.Percent) : sencitivityNormal) * MouseSensitivity;

    protected override Transform? Viewer => field ??= Object.GetAbove<IUnitController>()?.Transform;

    Transform? Hands => handsCamera?.Transform.Children is [_, var hands, ..] ? hands : null;

    /// <summary>Switches the scope on or off. The hands are hidden while the player looks through it.</summary>
    public void SetScope(bool on)
    {
        handsCamera?.VisibleLayers = on ? LayerMask.None : LayerMask.Of(UnitLayers.LocalPlayer);
        ExtensionsBase.Instance(StaticType.UI)?.Event(Message.Zoom, on);
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.Button when handsCamera is { Object.Active: true } && parameters.IsButton(ButtonKey.Fire2): SetScope(!InZoom); break;
            case Message.Axis: axis = new(parameters.GetAxis(Axis.Mouse_X) ?? axis.X, parameters.GetAxis(Axis.Mouse_Y) ?? axis.Y); break;
            case Message.Destroy or Message.Respawn: SetAlive(message == Message.Respawn); break;
            case Message.Recoil: Kick(parameters.Get<float>(0)); break;
            case Message.Crouch: currentPosition = parameters.Get<bool>(0) ? crouchPosition : normalPosition; break;
        }
    }

    protected override void OnEnabled() => ExtensionsBase.AddSubscriber(StaticType.Input, this);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        currentPosition = normalPosition;
        handsPos = Hands?.LocalPosition ?? default;
        autoAimer.Init(rotationObject ?? Transform, Transform);
    }

    protected override void OnPhysics()
    {
        autoAimer.Check();
        base.OnPhysics();
    }

    protected override void OnFrame()
    {
        if (axis != Vector2.Zero) movedAt = Clock.Time;
        if (InZoom && autoAimer.Active && Clock.Time - movedAt > HandAtRest) FollowAimer();
        else Look();
        Hands?.LocalPosition = handsPos - Vector3.UnitZ * recoil.Value * HandsKick;
    }

    protected override void OnDisabled()
    {
        axis = Vector2.Zero;
        ExtensionsBase.RemoveSubscriber(StaticType.Input, this);
    }

    /// <summary>Turns the view at once to where the unit faces.</summary>
    public void LookAhead()
    {
        currentEulerAngles = Vector2.Zero;
        Look();
    }

    /// <summary>Turns the view. The mouse axes are distances and not speeds, so the length of the frame doesn't matter.</summary>
    void Look()
    {
        var turn = ICursorController.IsPointerInUse ? Vector2.Zero : axis * Touch.UsualFrame * Sencitivity;
        currentEulerAngles = new(Math.Clamp(currentEulerAngles.X - turn.Y, -SteepestPitch, SteepestPitch), currentEulerAngles.Y + turn.X);
        Transform.LocalAngles = new(currentEulerAngles.X - recoil.Value, 0, 0);
        rotationObject?.LocalAngles = new(0, currentEulerAngles.Y, 0);
        if (currentPosition != null) Transform.Position = Transform.Position.Slerp(currentPosition.Position, Clock.SmoothingFactor(GlideRate));
    }

    void FollowAimer()
    {
        axis = autoAimer.Update(recoil.Value);
        currentEulerAngles = new(MathF.IEEERemainder(Transform.LocalAngles.X, 360), rotationObject?.LocalAngles.Y ?? 0);
    }

    void SetAlive(bool alive)
    {
        currentPosition = alive ? normalPosition : deathPosition;
        handsCamera?.Object.Active = alive;
        if (InZoom) SetScope(false);
    }

    /// <summary>Starts the recoil of a shot. The rest of the last recoil stays in the pitch, so that a burst climbs.</summary>
    void Kick(float power)
    {
        currentEulerAngles.X -= recoil.Value;
        recoil.Start(this, power, RecoilDelay);
    }
}
