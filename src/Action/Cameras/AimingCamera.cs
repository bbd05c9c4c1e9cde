namespace Vrex;

/// <summary>A main camera with which the player aims: in every physics step it tells its subscribers what lies in the middle of the view.</summary>
public abstract class AimingCamera : SenderBehaviour, IMainCamera, ICamera
{
    public const float SteepestPitch = 85;

    const float AimRange = 500;

    /// <summary>Of a camera's way behind its pivot: the ray begins a little before that, clear of the unit's back.</summary>
    const float PastPivot = 1.25f;

    public Camera? Camera { get; set; }

    /// <summary>From where the ray goes, and which way: the camera's, unless told.</summary>
    public Transform? cameraTransform;

    /// <summary>What the ray can hit: all that stops a shot, unless told.</summary>
    public LayerMask mask;

    object?[] aiming = [];

    public virtual string Name => Object.Name;
    public bool IsMain => true;
    public bool IsEmpty => false;
    public StaticType StaticType => StaticType.MainCamera;
    public virtual ICameraEffecter? Effecter { get; set; }

    /// <summary>Found anew each time, since the view turns between the steps.</summary>
    public Vector3 PointFromCamera => LineOfFire.Cast(RayFromCamera, AimRange, mask, Viewer, out var hit) ? hit.Point : RayFromCamera.At(AimRange);

    public virtual Ray RayFromCamera
    {
        get
        {
            var eye = cameraTransform ?? Camera?.Transform ?? Transform;
            return new(eye.Position - eye.Forward * eye.LocalPosition.Z * PastPivot, eye.Forward);
        }
    }

    /// <summary>In a battle a free pointer is on its way to a button.</summary>
    protected static bool IsPointerInUse => !InputState.IsLocked && ISceneManager.IsBattleRunning;

    /// <summary>By how much the player wants the view to turn faster or slower than usual.</summary>
    public static float MouseSensitivity =>
        (StaticContainer.Get(StaticType.Options) as IOptions)?.GetValue(OptionType.MouseSensitivity) is > 0 and var percent ? percent / 100 : 1;

    /// <summary>The unit whose view it is, which the ray passes.</summary>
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

    /// <summary>A view at rest sends the same message again, and so leaves no garbage.</summary>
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
        ExtensionsBase.RemoveSubscriber(StaticType.Input, this);
    }
}
