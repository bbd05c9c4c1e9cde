namespace Vrex;

/// <summary>
/// Base of the main cameras with which the player aims. In every physics step it tells its subscribers which point is in
/// the middle of the view.
/// </summary>
public abstract class AimingCamera : SenderBehaviour, IMainCamera, ICamera
{
    /// <summary>Steepest angle at which the player can look up or down, in degrees.</summary>
    public const float SteepestPitch = 85;

    /// <summary>Metres in front of the camera within which the player can aim.</summary>
    const float AimRange = 500;

    /// <summary>
    /// Factor on the distance between the camera and its pivot. The aiming ray starts a little in front of the pivot, clear
    /// of the unit's back.
    /// </summary>
    const float PastPivot = 1.25f;

    public Camera? Camera { get; set; }

    /// <summary>Start and direction of the aiming ray. By default those of the camera.</summary>
    public Transform? cameraTransform;

    /// <summary>Layers that the aiming ray can hit. By default all that stop a shot.</summary>
    public LayerMask mask;

    object?[] aiming = [];

    public virtual string Name => Object.Name;
    public bool IsMain => true;
    public bool IsEmpty => false;
    public StaticType StaticType => StaticType.MainCamera;
    public virtual ICameraEffecter? Effecter { get; set; }

    /// <summary>The point in the middle of the view, in world space. It is calculated on each call, since the view turns between two physics steps.</summary>
    public Vector3 PointFromCamera => LineOfFire.Cast(RayFromCamera, AimRange, mask, Viewer, out var hit) ? hit.Point : RayFromCamera.At(AimRange);

    /// <summary>The ray along which the player aims.</summary>
    public virtual Ray RayFromCamera
    {
        get
        {
            var eye = cameraTransform ?? Camera?.Transform ?? Transform;
            return new(eye.Position - eye.Forward * eye.LocalPosition.Z * PastPivot, eye.Forward);
        }
    }

    /// <summary>Factor on the turning speed of the view, from the player's options; 1 is the usual speed.</summary>
    public static float MouseSensitivity =>
        (StaticContainer.Get(StaticType.Options) as IOptions)?.GetValue(OptionType.MouseSensitivity) is > 0 and var percent ? percent / 100 : 1;

    /// <summary>The unit whose view this is. The aiming ray passes through it.</summary>
    protected abstract Transform? Viewer { get; }

    public abstract void Reaction(Message message, object?[] parameters);
    public virtual void SetTarget(Transform? target) { }
    public virtual void Activate(bool on) => Camera?.Enabled = on;

    public void SaveInstance() => StaticContainer.Set(StaticType, this);
    public void DeleteInstance() => StaticContainer.Remove(this);
    public void RegisterInSwitcher() => ActionServices.CameraSwitcher?.AddCamera(this);
    public void UnRegisterInSwitcher() => ActionServices.CameraSwitcher?.RemoveCamera(this);

    protected override void OnCreated()
    {
        SaveInstance();
        if (mask == LayerMask.None) mask = UnitLayers.Shootable;
    }

    protected override void OnFirstFrame()
    {
        RegisterInSwitcher();
        ExtensionsBase.AddSubscriber(StaticType.Input, this);
    }

    /// <summary>Sends the point aimed at. If nothing has changed, the last message is sent again, which leaves no garbage.</summary>
    protected override void OnPhysics()
    {
        if (Subscribers.Count == 0) return;
        var point = PointFromCamera;
        var ray = RayFromCamera;
        if (aiming is not [Vector3 lastPoint, Ray lastRay] || lastPoint != point || lastRay != ray) aiming = [point, ray];
        Event(Message.Aiming, aiming);
    }

    protected override void OnDestroyed()
    {
        DeleteInstance();
        UnRegisterInSwitcher();
    }
}
