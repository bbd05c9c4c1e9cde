namespace Vrex;

/// <summary>
/// The player's eye. It turns with the mouse, more slowly through the scope, kicks with each shot, and glides between standing,
/// crouching and lying. Its own object takes the pitch; a second camera draws the hands over the world.
/// </summary>
public class FirstPersonCamera : AimingCamera
{
    const float GlideRate = 2, RecoilDelay = 0.02f;

    /// <summary>Metres that the hands give way for each degree of the kick.</summary>
    const float HandsKick = 1f / 60;

    /// <summary>Degrees of yaw and pitch for a unit of the mouse's axes, times sixty.</summary>
    public Vector2 sencitivityNormal = new(100, 50), sencitivityZoom = new(10, 5);

    /// <summary>Pitch and yaw.</summary>
    public Vector2 currentEulerAngles;

    /// <summary>What takes the yaw.</summary>
    public Transform? rotationObject;
    public Transform? normalPosition, crouchPosition, deathPosition;

    /// <summary>Its second child is the hands.</summary>
    public Camera? handsCamera;
    public Recoil recoil = new();
    public AutoAimer autoAimer = new();

    Vector2 axis;
    Vector3 handsPos;
    Transform? currentPosition;
    Routine? kick;

    public override ICameraEffecter? Effecter { get => field ??= Get<ICameraEffecter>(); set; }
    public bool InZoom => Effecter is { InZoom: true };

    /// <summary>The narrower the zoom, the nearer it is to <see cref="sencitivityZoom"/>; the player's option scales it.</summary>
    public Vector2 Sencitivity =>
        (InZoom ? Vector2.Lerp(sencitivityZoom, sencitivityNormal, Effecter!.ZoomFOV.Percent) : sencitivityNormal) * MouseSensitivity;

    protected override Transform? Viewer => field ??= Object.GetAbove<IUnitController>()?.Transform;

    Transform? Hands => handsCamera?.Transform.Children is [_, var hands, ..] ? hands : null;

    /// <summary>The hands are out of sight while the player looks through the scope.</summary>
    public void SetScope(bool on)
    {
        handsCamera?.Sees = on ? LayerMask.None : LayerMask.Of(UnitLayers.LocalPlayer);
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
        if (InZoom && autoAimer.Active && axis == Vector2.Zero) FollowAimer();
        else Look();
        Hands?.LocalPosition = handsPos - Vector3.UnitZ * recoil.Value * HandsKick;
    }

    protected override void OnDisabled()
    {
        axis = Vector2.Zero;
        ExtensionsBase.RemoveSubscriber(StaticType.Input, this);
    }

    /// <summary>The mouse's axes are a way and no speed, so the frame's time has no part in the turn.</summary>
    void Look()
    {
        var turn = IsPointerInUse ? Vector2.Zero : axis * Touch.UsualFrame * Sencitivity;
        currentEulerAngles = new(Math.Clamp(currentEulerAngles.X - turn.Y, -SteepestPitch, SteepestPitch), currentEulerAngles.Y + turn.X);
        Transform.LocalAngles = new(currentEulerAngles.X - recoil.Value, 0, 0);
        rotationObject?.LocalAngles = new(0, currentEulerAngles.Y, 0);
        if (currentPosition != null) Transform.Position = Transform.Position.Slerp(currentPosition.Position, GlideRate * Clock.Delta);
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

    /// <summary>What is left of the last kick stays in the pitch, so a burst climbs.</summary>
    void Kick(float power)
    {
        if (kick != null) currentEulerAngles.X -= recoil.Value;
        kick?.Stop();
        kick = After(RecoilDelay, () => recoil.Start(this, power));
    }
}
