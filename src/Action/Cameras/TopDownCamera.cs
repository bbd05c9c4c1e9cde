namespace Vrex;

/// <summary>
/// Follows the player's unit from above and leans ahead of it. On the pages of a shop it goes close, and a drag spins it.
/// Its rig carries a pivot, which it tilts, and that carries the camera.
/// </summary>
public class TopDownCamera : CameraBehaviour
{
    const float ZoomRate = 2, ZoomArrived = 0.01f;

    /// <summary>Up to this zoom the view counts as near.</summary>
    const float NearZoom = 0.5f;
    const float ShopYaw = 180, FlatNear = -100;

    static readonly View flat = new(Yaw: 135, Pitch: 45, ShopPitch: 25), deep = new(Yaw: 0, Pitch: 50, ShopPitch: 50);

    /// <summary>How quickly it follows, and how quickly a drag spins it.</summary>
    public float speed = 10, rotationSpeed = 50;

    /// <summary>Metres that it leans ahead.</summary>
    public float offset = 2.5f;
    public Transform? target;

    /// <summary>The camera's depth under perspective, and half the picture's height without. A zoom of 0 is the lower bound, 1 the upper.</summary>
    public Clamper zoomConstraints = new(-30, -18, -18), zoomOrtographic = new(10, 10, 30);

    /// <summary>Where the picture begins under perspective. A camera that stays far off takes more, or markings flicker.</summary>
    public float nearPerspective = 0.05f;
    public CameraMode defaultMode = CameraMode.Ortographic;
    public LayerMask mainCullingMask = LayerMask.All, shopCullingMask = LayerMask.All;

    /// <summary>The zoom of the shop itself, and of the pages like it.</summary>
    public float shopZoom = -0.34f, effectsZoom = -0.34f;
    public float shopYOrtographic = -1.3f, shopYPerspective = -2;

    /// <summary>The whole number in which the profile keeps the player's mode.</summary>
    public ReferenceGetter? cameraMode;

    /// <summary>One of these is added to its heading at each return to the base.</summary>
    public float[] randomY = [90, -90, 180, 0];

    readonly Touch touch = new();
    Vector2 heardLeft, axisLeft, axisRight;
    Page page = Page.Base;
    DataLong? savedMode;
    float yaw, zoom;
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

    /// <summary>It glides there, also beyond 0 and 1. Its subscribers hear whenever the view goes from near to far or back.</summary>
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
        if (isOther) Zoomed.current = Zoomed.GetPercent(zoom);
        mainCamera?.Near = IsFlat ? FlatNear : nearPerspective;
        if (InShop) FrameShop();
        else Frame(Look.Yaw, Look.Pitch, height: 0);
    }

    /// <summary>Writes the other mode into the profile; the view follows that.</summary>
    public void SwitchMode()
    {
        var other = IsFlat ? CameraMode.Perspective : CameraMode.Ortographic;
        Log.Info($"Set mode: {other}", this);
        savedMode?.Set((long)other);
    }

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
        mainCamera?.Sees = mainCullingMask;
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

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        savedMode?.OnChangedItem -= OnChangeCameraMode;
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

    /// <summary>In a battle it keeps leaning where the player went last.</summary>
    void Follow(Transform rig, Transform followed)
    {
        if (heardLeft.LengthSquared() > 0) axisLeft = Vector2.Normalize(heardLeft);
        else if (page != Page.Battle) axisLeft = Vector2.Zero;
        var lean = axisLeft + axisRight;
        var point = followed.Position + Vector3.Transform(new Vector3(lean.X, 0, lean.Y), Heading) * offset;
        rig.Position = rig.Position.Slerp(point, Clock.Delta * speed);
    }

    void Spin()
    {
        if (touch.IsHeld && touch.Position.Y >= Display.Size.Y / 2) TurnTo(yaw + touch.Moved.X * Touch.UsualFrame * rotationSpeed);
    }

    void Show(Page shown)
    {
        page = shown;
        mainCamera?.Sees = InShop ? shopCullingMask : mainCullingMask;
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
        Zoomed.current = Math.Abs(Zoomed.current - goal) > ZoomArrived ? float.Lerp(Zoomed.current, goal, Math.Min(ZoomRate * Clock.Delta, 1)) : goal;
        ApplyZoom();
    }

    void ApplyZoom()
    {
        if (mainCamera == null || transform == null) return;
        mainCamera.HalfHeight = IsFlat ? Math.Max(zoomOrtographic.current, ZoomArrived) : 0;
        if (!IsFlat) mainCamera.Transform.LocalPosition = mainCamera.Transform.LocalPosition with { Z = zoomConstraints.current };
    }

    /// <summary>How the rig stands in one mode.</summary>
    sealed record View(float Yaw, float Pitch, float ShopPitch);
}

/// <summary>Whether what is far looks smaller.</summary>
public enum CameraMode { Perspective = 0, Ortographic = 1 }
