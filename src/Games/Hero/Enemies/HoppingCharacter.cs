namespace Vrex.HERO;

/// <summary>Base class of enemies and friends. They hop on the spot and show emotions about what happens near them.</summary>
public abstract class HoppingCharacter : DescribedBehaviour
{
    /// <summary>Scale of the sprites at rest, and their depth relative to the character.</summary>
    const float FullScale = 1.12f, Depth = -0.5f;

    const float MournedWithin = 5, NoticedWithin = 7;
    const int MourningPercent = 40, NoticingPercent = 10;

    /// <summary>Vertical offset and height of the sprite when fully squashed.</summary>
    public float finalPositionCoef, finalScaleCoef;

    /// <summary>Number of small hops before each big one.</summary>
    public long smallJumpsBeforeBig;

    /// <summary>Factor for the gravity of the character; 1 is normal.</summary>
    public float gravityScale;

    /// <summary>Upward speed that a big hop adds, in metres per second.</summary>
    public float jumpForce;

    /// <summary>Duration of one squash and stretch in seconds.</summary>
    public float jumpDelay;

    /// <summary>One object for each emotion, with its possible symbols as child sprites.</summary>
    public SceneObject[] emotionHolders = [];

    /// <summary>Chance in percent, for each physics step, that the character notices a hero nearby.</summary>
    public long onPlayerApproachEmotionShowPosibility = 100;

    Routine? hop;
    long currentSmallJumps;
    bool hasNoticedHero;

    protected Body2D? Body => field ??= Object.GetBelow<Body2D>(evenInactive: true);

    /// <summary>Sprite of the character. Its object also carries the collider, which is squashed with it.</summary>
    protected abstract Sprite? Skin { get; }

    protected Collider2D? Box => Skin?.Get<Collider2D>();
    protected abstract float SmallJumpForce { get; }
    protected virtual bool CanShowEmotion => true;

    /// <summary>Whether a random event happens. Even at 0 percent it does once in a hundred times.</summary>
    static bool Happens(long percent) => GameRandom.Generator.Next(100) <= percent;

    protected bool IsHeroWithin(float reach) => PlayerData is { } hero && Geometry2D.Distance(Transform, hero.TransformPlayer) < reach;

    protected void ResetJumping()
    {
        Box?.Trigger = false;
        hop?.Stop();
        currentSmallJumps = 0;
        if (Body is { } body)
        {
            body.HasFixedRotation = true;
            body.GravityScale = gravityScale;
            body.Velocity = Vector2.Zero;
        }
        HeroServices.GameController?.OnPlayerKilledSomebody += OnPlayerKilledMate;
    }

    protected void StartJumping()
    {
        if (!hop.IsAlive() && Object.ActiveInScene) hop = StartRoutine(Hop());
    }

    /// <summary>Shows a random symbol for an emotion above the character.</summary>
    /// <param name="feeling">Index into <see cref="emotionHolders"/>. Enemies and friends use the same numbers.</param>
    protected void ShowEmotion(int feeling, long percent)
    {
        if (emotionHolders.Length == 0 || !CanShowEmotion || !Happens(percent)) return;
        if (emotionHolders.ElementAtOrDefault(feeling)?.GetAllBelow<Sprite>(evenInactive: true).RandomElement() is { } sign)
            SendToUI(Message.ShowEmotion, Transform, sign.Picture);
    }

    /// <summary>Called after each small or big hop has begun. The base class does nothing.</summary>
    protected virtual void OnJumped(bool big) { }

    protected virtual void OnPlayerKilledMate(float deathPosition)
    {
        if (Math.Abs(Transform.Position.X - deathPosition) < MournedWithin) ShowEmotion((int)EnemyEmotionTypeHero.NearDeath, MourningPercent);
    }

    protected override void OnPhysics()
    {
        if (hasNoticedHero || !IsHeroWithin(NoticedWithin) || !Happens(onPlayerApproachEmotionShowPosibility)) return;
        hasNoticedHero = true;
        ShowEmotion((int)EnemyEmotionTypeHero.PlayerApproaching, NoticingPercent);
    }

    protected override void OnDisabled() => HeroServices.GameController?.OnPlayerKilledSomebody -= OnPlayerKilledMate;

    /// <summary>Squashes the character, jumps, and stretches again. Counts physics steps, so that the rhythm is the same at every frame rate.</summary>
    IEnumerator<Wait> Hop()
    {
        var steps = Math.Max(1, (int)MathF.Ceiling(jumpDelay / 2 / Clock.PhysicsStep));
        for (var step = 0; step < steps; step++)
        {
            Squash((float)step / steps);
            yield return Wait.PhysicsStep;
        }
        Jump();
        for (var step = steps; step > 0; step--)
        {
            Squash((float)step / steps);
            yield return Wait.PhysicsStep;
        }
        Squash(0);
    }

    void Squash(float depth)
    {
        Skin?.Transform.LocalScale = new(FullScale, float.Lerp(FullScale, finalScaleCoef, depth), FullScale);
        Skin?.Transform.LocalPosition = new(0, finalPositionCoef * depth, Depth);
    }

    void Jump()
    {
        var big = currentSmallJumps >= smallJumpsBeforeBig;
        currentSmallJumps = big ? 0 : currentSmallJumps + 1;
        Body?.Velocity += new Vector2(0, big ? jumpForce : SmallJumpForce);
        OnJumped(big);
    }
}
