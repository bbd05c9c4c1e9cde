namespace Vrex;

/// <summary>A projectile. It explodes once: on something solid, on a unit of another side, or when its time is over.</summary>
public class ShellBehavior : MonoBehaviourBase, ITeam, ITriggerListener
{
    public ShellType Type { get; set; }

    /// <summary>The one on its own object, unless told.</summary>
    public Body? rigidbody;

    /// <summary>The effect of its blast.</summary>
    public int vfxId = -1;

    Settings? settings;
    Shell? shell;

    public int Team { get; set; }
    public int PerformerId { get; set; }
    public Body Rig => rigidbody ??= Object.GetOrAdd<Body>();

    public void Init(Settings settings, Shell shell)
    {
        this.settings = settings;
        this.shell = shell;
        After(settings[SettingName.LifeTime].RandomValue(), () => Explosion(PerformerId, null));
    }

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (other is Collider met && LineOfFire.Stops(met) && LineOfFire.OwnerOf(met)?.TeamController?.Team != Team) Explosion(PerformerId, met);
    }

    public void Explosion(int performerId, Collider? collider)
    {
        if (shell == null) return;
        DestroyShell();
        Effects?.Play(vfxId, Transform.Position, Transform.Rotation);
        Get<ISoundSettings>()?.Play(EffectTarget.Destroy);
        ActionServices.ExplosionSystem?.Explosion(performerId, Team, vfxId, Transform.Position, collider, settings);
    }

    public void DestroyShell()
    {
        shell = null;
        Object.Destroy();
    }

    protected override void OnPhysics() => shell?.Fly();
}
