namespace Vrex;

/// <summary>A projectile. It explodes once: when it hits something solid or a unit of another team, or when its lifetime is over.</summary>
public class ShellBehavior : MonoBehaviourBase, ITeam, ITriggerListener
{
    public ShellType Type { get; set; }

    /// <summary>Physics body of the projectile. By default the one on its own object.</summary>
    public Body? rigidbody;

    /// <summary>Id of the explosion effect; -1 if there is none.</summary>
    public int vfxId = -1;

    Settings? settings;
    Shell? shell;

    public int Team { get; set; }

    /// <summary>Network id of the player credited with the hits.</summary>
    public int PerformerId { get; set; }
    public Body Rig => rigidbody ??= Object.GetOrAdd<Body>();

    /// <summary>Starts the flight and the lifetime.</summary>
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

    /// <summary>Ends the flight with an explosion that damages everything near.</summary>
    public void Explosion(int performerId, Collider? collider)
    {
        if (shell == null) return;
        DestroyShell();
        Effects?.Play(vfxId, Transform.Position, Transform.Rotation);
        if (collider != null) Effects?.Play(HitType.Explosion, collider.Surface, Transform.Position, Vector3.UnitY);
        Get<ISoundSettings>()?.Play(EffectTarget.Destroy);
        ActionServices.ExplosionSystem?.Explosion(performerId, Team, vfxId, Transform.Position, collider, settings);
    }

    /// <summary>Removes the projectile without an explosion.</summary>
    public void DestroyShell()
    {
        shell = null;
        Object.Destroy();
    }

    protected override void OnPhysics() => shell?.Fly();
}
