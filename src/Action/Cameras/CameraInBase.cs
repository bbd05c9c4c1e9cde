namespace Vrex;

/// <summary>Camera on the pages of the base. It circles slowly around the unit, follows a drag, and zooms with the mouse wheel.</summary>
public class CameraInBase : StaticBehaviour, IMainCamera, ICamera
{
    const float DragFactor = 100;

    /// <summary>How quickly the camera turns back to the front, as a rate per second.</summary>
    const float ReturnRate = 4;

    /// <summary>Pages on which the camera is active.</summary>
    public List<Page> enablePages = [];

    /// <summary>Services whose messages the camera receives.</summary>
    public StaticType[] senders = [];

    /// <summary>Page on which the camera turns back to its first direction, so that it shows the unit's face.</summary>
    public Page frontPage = Page.None;

    /// <summary>Speed of the circling in degrees per second.</summary>
    public float rotationSpeed = 3;
    public float zoomSpeed = 3;
    public Camera? camera;

    /// <summary>Field of view in degrees.</summary>
    public Clamper zoom = new(20, 34, 45);

    /// <summary>Whether this is the game's main camera.</summary>
    public bool mainCamera = true;

    readonly Touch touch = new();
    float rotationSpeedSave = 6;
    float front, turnSpeed;
    bool turnsToFront;

    public override StaticType StaticType => StaticType.MainCamera;
    public override string Description => $"[CameraInBase] {Object.Name}";
    public string Name => Object.Name;
    public bool IsMain => true;
    public ICameraEffecter? Effecter { get; set; }
    public Camera? Camera => camera ??= Object.GetBelow<Camera>(evenInactive: true);

    public void RegisterInSwitcher() => ActionServices.CameraSwitcher?.AddCamera(this);
    public void UnRegisterInSwitcher() => ActionServices.CameraSwitcher?.RemoveCamera(this);
    public void Activate(bool on) => Camera?.Enabled = on;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.SetPage) return;
        var page = parameters.Get<Page>(0);
        Object.Active = enablePages.Contains(page);
        turnsToFront = page == frontPage;
        if (page == Page.Base) rotationSpeed = rotationSpeedSave;
        if (page is Page.Equipment or Page.Shop && rotationSpeed != 0) (rotationSpeedSave, rotationSpeed) = (rotationSpeed, 0);
    }

    /// <summary>Registers the camera, but lets it end with its scene. The base method would keep a camera without a parent for the next scene.</summary>
    protected override void OnCreated()
    {
        if (mainCamera) SaveInstance();
        front = Transform.LocalAngles.Y;
    }

    protected override void OnFirstFrame()
    {
        foreach (var sender in senders) ExtensionsBase.AddSubscriber(sender, this);
        if (mainCamera) RegisterInSwitcher();
        rotationSpeedSave = rotationSpeed;
    }

    /// <summary>Turns and zooms the camera. Drag and wheel only count over the scene, not over a list in front of it.</summary>
    protected override void OnFrame()
    {
        touch.Update();
        var drag = touch.IsHeld && !touch.Began ? InputActions.Axis(nameof(Axis.Mouse_X)) * DragFactor * Touch.UsualFrame : 0;
        turnsToFront &= drag == 0;
        if (turnsToFront) TurnToFront();
        else turnSpeed = 0;
        Transform.LocalRotation *= EulerAngles.ToRotation(new(0, drag + rotationSpeed * Clock.Delta, 0));
        zoom.Plus(Pointer.IsOverWorld ? InputActions.Axis(nameof(Axis.Mouse_Scroll)) * Touch.UsualFrame * zoomSpeed : 0);
        Camera?.FieldOfView = zoom.current;
    }

    void TurnToFront()
    {
        var angles = Transform.LocalAngles;
        Transform.LocalAngles = angles with { Y = front + MathF.IEEERemainder(angles.Y - front, 360).SpringTo(0, ref turnSpeed, ReturnRate) };
    }

    protected override void OnDestroyed()
    {
        if (mainCamera) UnRegisterInSwitcher();
        DeleteInstance();
    }
}
