namespace Vrex;

/// <summary>
/// Main camera that follows the player's unit from above and looks a little ahead. On the pages of the shop it moves close,
/// and a drag turns it. Its object carries a pivot for the tilt, which carries the camera itself.
/// </summary>
public class TopDownCamera : CameraBehaviour
{
    const float ZoomRate = 2, ZoomArrived = 0.01f;

    /// <summary>Zoom up to which the view counts as near.</summary>
    const float NearZoom = 0.5f;
    const float ShopYaw = 180, FlatNear = -100;

    static readonly View flat = new(Yaw: 135, Pitch: 45, ShopPitch: 25), deep = new(Yaw: 0, Pitch: 50, ShopPitch: 50);

    /// <summary>How quickly the camera follows the unit, and how quickly a drag turns it.</summary>
    public float speed = 10, rotationSpeed = 50;

    /// <summary>Metres that the camera looks ahead.</summary>
    public float offset = 2.5f;
    public Transform? target;

    /// <summary>Depth of the perspective camera, and half the height of the orthographic picture. A zoom of 0 is the lower bound, 1 the upper.</summary>
    public Clamper zoomConstraints = new(-30, -18, -18), zoomOrtographic = new(10, 10, 30);

    /// <summary>Near plane of the perspective camera in metres. A camera that stays far away needs a higher value, or markings on the ground flicker.</summary>
    public float nearPerspective = 0.05f;
    public CameraMode defaultMode = CameraMode.Ortographic;

    /// <summary>Layers that the camera shows usually, and on the pages of the shop.</summary>
    public LayerMask mainCullingMask = LayerMask.All, shopCullingMask = LayerMask.All;

    /// <summary>Zoom on the shop page, and on the other pages like it.</summary>
    public float shopZoom = -0.34f, effectsZoom = -0.34f;

    /// <summary>Height of the camera on the pages of the shop, for each camera mode.</summary>
    public float shopYOrtographic = -1.3f, shopYPerspective = -2;

    /// <summary>Reference to the number in the profile that saves the player's camera mode.</summary>
    public ReferenceGetter? cameraMode;

    /// <summary>Angles in degrees. A random one is added to the camera's heading at each return to the base.</summary>
    public float[] randomY = [90, -90, 180, 0];

    readonly Touch touch = new();
    Vector2 heardLeft, axisLeft, axisRight;
    Page page = Page.Base;
    DataLong? savedMode;

    /// <summary>Way from the unit to the point that the camera follows, and the velocity at which it changes.</summary>
    Vector3 ahead, aheadVelocity;
    float yaw, zoom, zoomSpeed;
    bool? wasNear;

    public CameraMode Mode { get; private set; }

    bool IsFlat => Mode != CameraMode.Perspective;
    bool InShop => page is Page.Equipment or Page.CloakRoom or Page.Inventory or Page.Shop;
    View Look => IsFlat ? flat : deep;
    Clamper Zoomed => IsFlat ? zoomOrtographic : zoomConstraints;

    public override void SetTarget(Transform? target)
    {
        this.target = target;
        if (target.IsAlive()) transform?.Position = target.Position;
    }

    public override Ray GetRay() => RayThrough(InputState.Pointer);

    /// <summary>Sets the zoom, usually from 0 to 1. The camera moves there smoothly. Subscribers hear when the view changes between near and far.</summary>
    public void SetZoom(float percent)
    {
        zoom = percent;
        var isNear = percent <= NearZoom;
        if (isNear == wasNear) return;
        wasNear = isNear;
        Event(Message.ZoomPercent, isNear);
    }

    public void ChangeMode(CameraMode mode)
    {
        var isOther = mode != Mode;
        Mode = mode;
        if (isOther) (Zoomed.current, zoomSpeed) = (Zoomed.GetPercent(zoom), 0);
        mainCamera?.Near = IsFlat ? FlatNear : nearPerspective;
        if (InShop) FrameShop();
        else Frame(Look.Yaw, Look.Pitch, height: 0);
    }

    /// <summary>Saves the other camera mode in the profile. The view then changes automatically.</summary>
    public void SwitchMode()
    {
        var other = IsFlat ? CameraMode.Perspective : CameraMode.Ortographic;
        Log.Info($"Set mode: {other}", this);
        savedMode?.Set((long)other);
    }

    /// <summary>Shows the camera mode that the profile holds.</summary>
    public void OnChangeCameraMode()
    {
        if (savedMode != null) ChangeMode(savedMode.Value == 0 ? CameraMode.Perspective : CameraMode.Ortographic);
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.Axis: HearAxes(parameters); break;
            case Message.Choose: SetTarget(parameters.Get<Transform>(0)); break;
            case Message.SetPage: Show(parameters.Get<Page>(0)); break;
            case Message.Zoom when parameters.Any(parameter => parameter is float): SetZoom(parameters.Get<float>(0)); break;
            case Message.ProfileLoaded: FollowProfile(); break;
            case Message.SwitchCamera: SwitchMode(); break;
        }
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Instance = this;
        if (transform == null) return;
        SetTarget(ActionServices.GameManager?.CurrentTransform.AliveOrNull() ?? target);
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        mainCamera?.VisibleLayers = mainCullingMask;
        SetZoom(0);
        ChangeMode(defaultMode);
        if (Profile is { IsLoaded: true }) FollowProfile();
    }

    protected override void OnFrame()
    {
        touch.Update();
        GlideZoom();
        if (transform == null || !target.IsAlive()) return;
        if (InShop) Spin();
        else Follow(transform, target);
    }

    void FollowProfile()
    {
        savedMode?.OnChangedItem -= OnChangeCameraMode;
        savedMode = cameraMode?.GetData<DataLong>();
        savedMode?.OnChangedItem += OnChangeCameraMode;
        OnChangeCameraMode();
    }

    void HearAxes(object?[] parameters)
    {
        heardLeft = new(parameters.GetAxis(Axis.Horizontal) ?? heardLeft.X, parameters.GetAxis(Axis.Vertical) ?? heardLeft.Y);
        axisRight = new(parameters.GetAxis(Axis.Mouse_X) ?? axisRight.X, parameters.GetAxis(Axis.Mouse_Y) ?? axisRight.Y);
    }

    /// <summary>Follows the unit. In a battle the camera keeps looking ahead to where the player went last.</summary>
    void Follow(Transform rig, Transform followed)
    {
        if (heardLeft.LengthSquared() > 0) axisLeft = Vector2.Normalize(heardLeft);
        else if (page != Page.Battle) axisLeft = Vector2.Zero;
        var lean = axisLeft + axisRight;
        ahead = ahead.SpringTo(Vector3.Transform(new Vector3(lean.X, 0, lean.Y), Heading) * offset, ref aheadVelocity, speed);
        rig.Position = rig.Position.Slerp(followed.Position + ahead, Clock.SmoothingFactor(speed));
    }

    void Spin()
    {
        if (touch.IsHeld && touch.Position.Y >= Display.Size.Y / 2) TurnTo(yaw + touch.Moved.X * Touch.UsualFrame * rotationSpeed);
    }

    void Show(Page shown)
    {
        page = shown;
        mainCamera?.VisibleLayers = InShop ? shopCullingMask : mainCullingMask;
        if (InShop)
        {
            FrameShop();
            SetZoom(page == Page.Shop ? shopZoom : effectsZoom);
        }
        else if (page is Page.Base or Page.Main)
        {
            Frame(Look.Yaw + randomY.RandomElement(), Look.Pitch, height: 0);
            SetZoom(0);
        }
    }

    void FrameShop() => Frame(ShopYaw, Look.ShopPitch, IsFlat ? shopYOrtographic : shopYPerspective);

    void Frame(float heading, float pitch, float height)
    {
        TurnTo(heading);
        mainCamera?.Transform.Parent?.LocalAngles = new(pitch, 0, 0);
        mainCamera?.Transform.LocalPosition = new(0, height, 0);
        ApplyZoom();
    }

    Quaternion Heading => EulerAngles.ToRotation(new(0, yaw, 0));

    void TurnTo(float heading)
    {
        yaw = heading;
        transform?.Rotation = Heading;
    }

    void GlideZoom()
    {
        var goal = Zoomed.GetPercent(zoom);
        Zoomed.current = Math.Abs(Zoomed.current - goal) > ZoomArrived ? Zoomed.current.SpringTo(goal, ref zoomSpeed, ZoomRate) : goal;
        ApplyZoom();
    }

    void ApplyZoom()
    {
        if (mainCamera == null || transform == null) return;
        mainCamera.HalfHeight = IsFlat ? Math.Max(zoomOrtographic.current, ZoomArrived) : 0;
        if (!IsFlat) mainCamera.Transform.LocalPosition = mainCamera.Transform.LocalPosition with { Z = zoomConstraints.current };
    }

    /// <summary>Heading and tilt of the camera in one mode, in degrees.</summary>
    sealed record View(float Yaw, float Pitch, float ShopPitch);
}

/// <summary>Projection of the camera. Distant things look smaller only with perspective.</summary>
public enum CameraMode { Perspective = 0, Ortographic = 1 }
