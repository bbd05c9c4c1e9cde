namespace Vrex.HERO;

/// <summary>Bomb in a stage. Its fuse starts when the hero comes near. A shield, thrown weapon, chest, mill or other explosion sets it off at once.</summary>
public class EnemyBomb : MonoBehaviourBase, IEnemyBombHero, IContactListener, ITriggerListener
{
    /// <summary>Speed of a thrown enemy and delay of the next bomb in seconds, both for each metre of distance.</summary>
    const float Throw = 10, ChainDelay = 0.0625f;

    const float EffectAbove = 3;
    const long Buzz = 100;

    /// <summary>Impulse when the hero touches the bomb, and the share of the bomb's own velocity added to it.</summary>
    static readonly Vector2 toss = new(0, 120), momentum = new(0.03f, 0.02f);

    /// <summary>Damage to each enemy within the radius.</summary>
    public float bombPower = 3;

    /// <summary>Radius of the explosion in metres.</summary>
    public float explosionRadius = 4;

    /// <summary>Seconds for which the fuse burns.</summary>
    public float explosionDelay = 2;

    /// <summary>Whether the bomb has exploded, and whether it lies on the ground.</summary>
    public bool isExploding, onIsland = true;

    /// <summary>Explosion effects on the ground and in the air. Both appear well above the bomb.</summary>
    public Template? explosionFX, airExplosionFX;

    public Collider2D? bombCollider;
    public SoundEventBase? enemyBombExplosionSound;

    public Transform TransformEmemyBomb => Transform;

    EnemyBombExplosionZoneController? Zone => Object.GetBelow<EnemyBombExplosionZoneController>();

    public void OnContact(in Contact contact)
    {
        if (contact.Other.Object.Tag == Tags.Player) MeetHero(contact.IsRam());
        else if (contact.Other.Object.Tag is Tags.Chest or Tags.ThrowingWeapon) Explode(contact.Other.Object);
        else NoteGround(contact.Other, touches: true);
    }

    /// <summary>Notes that the bomb no longer lies on the ground.</summary>
    public void OnContactEnded(in Contact contact) => NoteGround(contact.Other, touches: false);

    /// <summary>Reacts to thrown weapons, mills and ground. The body also reports the much larger trigger zone, which is ignored.</summary>
    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (mine.Object != Object) return;
        if (other.Object.Tag is Tags.ThrowingWeapon or Tags.Mill) Explode(other.Object);
        else NoteGround(other, touches: true);
    }

    public void OnLeft(AnyCollider mine, AnyCollider other)
    {
        if (mine.Object == Object) NoteGround(other, touches: false);
    }

    public void CallExplode(float delay)
    {
        if (!isExploding) After(delay, Explode);
    }

    public void Explode() => Explode(null);

    /// <summary>Explodes. Doesn't hurt the hero if his own thrown weapon is the cause: he throws with every dash, so he couldn't pass the bomb otherwise.</summary>
    /// <param name="cause">The object that has touched the bomb, or null.</param>
    void Explode(SceneObject? cause)
    {
        if (isExploding) return;
        isExploding = true;
        Zone?.Defuse();
        if (cause?.Tag != Tags.ThrowingWeapon) HitHero();
        foreach (var enemy in Explosion.FindInRadius<Enemy>(this, explosionRadius))
        {
            Explosion.KnockBack(enemy, this, Throw);
            enemy.GetDamage(bombPower);
        }
        foreach (var bomb in Explosion.FindInRadius<EnemyBomb>(this, explosionRadius)) bomb.CallExplode(Geometry2D.Distance(Transform, bomb.Transform) * ChainDelay);
        Vanish();
        enemyBombExplosionSound?.Play(PlayerData?.TransformPlayer.Position);
        VibrationSystem?.Vibrate(Buzz);
    }

    public void SwapPosition(SceneObject go) => (Transform.Position, go.Transform.Position) = (go.Transform.Position, Transform.Position);

    protected override void OnFirstFrame() => bombCollider?.Enabled = !isExploding;

    void NoteGround(AnyCollider other, bool touches)
    {
        if (other.Object.Tag is Tags.Island or Tags.FallingBricks) onIsland = touches;
    }

    void MeetHero(bool isRam)
    {
        if (Get<Body2D>() is { } body) body.ApplyImpulse(body.Velocity * momentum + toss);
        if (PlayerData?.CurrentBonus == WeaponHeroType.Shield) Explode();
        else Zone?.Arm();
        if (isRam) PlayerData?.OnHitEnemyInFront(isBomber: true);
    }

    /// <summary>Hurts a hero within the radius. A shield protects him only from the front.</summary>
    void HitHero()
    {
        if (PlayerData is not { } hero || Geometry2D.Distance(Transform, hero.TransformPlayer) >= explosionRadius) return;
        if (hero.CurrentBonus == WeaponHeroType.Shield && hero.TransformPlayer.Position.X <= Transform.Position.X) hero.DropShield();
        else hero.OnHitByBombExplosion();
    }

    void Vanish()
    {
        bombCollider?.Enabled = false;
        Get<Sprite>()?.Enabled = false;
        Object.Destroy(Explosion.Show(onIsland ? explosionFX : airExplosionFX, Transform.Position + EffectAbove * Vector3.UnitY));
    }
}

/// <summary>Bomb as other explosions see it.</summary>
public interface IEnemyBombHero
{
    Transform TransformEmemyBomb { get; }

    /// <summary>Explodes after a delay in seconds, unless it has exploded before.</summary>
    void CallExplode(float delay);

    T? Get<T>() where T : class;
}

/// <summary>Trigger zone around a bomb. Once the hero enters, the bomb blinks faster and faster, then explodes.</summary>
public class EnemyBombExplosionZoneController : Component, ITriggerListener
{
    /// <summary>Duration of the first blink in seconds.</summary>
    const float FirstBlink = 0.4f;

    /// <summary>Factor by which each blink is shorter than the one before.</summary>
    const float Haste = 0.82f;

    /// <summary>Duration of the shortest blink in seconds. Without this limit, all blinks together would last at most 2.2 seconds.</summary>
    const float ShortestBlink = 0.02f;

    const float Glow = 0.8f;

    public EnemyBomb bomb = null!;

    /// <summary>Glow that blinks while the fuse burns.</summary>
    public Sprite? BombBloomSprite;

    /// <summary>The bomb's own sprite. It shows <see cref="activatedView"/> once the fuse burns.</summary>
    public Sprite? commonRenderer;

    public Picture? activatedView;

    /// <summary>Object that is visible while the fuse burns.</summary>
    public SceneObject? warning;

    public SoundEventBase? fuseSound, tickSound;

    Routine? countdown;

    public bool IsArmed => countdown != null;

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (other.Object.Tag == Tags.Player) Arm();
    }

    public void Arm()
    {
        if (IsArmed || bomb.isExploding) return;
        commonRenderer?.Picture = activatedView;
        warning?.Active = true;
        fuseSound?.Play(Transform.Position);
        countdown = StartRoutine(CountDown());
    }

    public void Defuse()
    {
        countdown?.Stop();
        BombBloomSprite?.Object.Active = false;
        warning?.Active = false;
    }

    protected override void OnFirstFrame() => BombBloomSprite?.Enabled = true;

    IEnumerator<Wait> CountDown()
    {
        var glows = false;
        for (float time = 0, blink = FirstBlink; time < bomb.explosionDelay; time += blink, blink = Math.Max(blink * Haste, ShortestBlink))
        {
            glows = !glows;
            BombBloomSprite?.Color = Color.White.Fade(glows ? Glow : 0);
            if (glows) tickSound?.Play(Transform.Position);
            yield return Wait.Seconds(blink);
        }
        bomb.CallExplode(0);
    }
}
