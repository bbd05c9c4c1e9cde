namespace Vrex.HERO;

/// <summary>What enemies and friends share: they hop on the spot, and show what they feel about what goes on near them.</summary>
public abstract class HoppingCharacter : DescribedBehaviour
{
    /// <summary>Their pictures are drawn so much too small, and lie so far in front of their object.</summary>
    const float FullScale = 1.12f, Depth = -0.5f;

    const float MournedWithin = 5, NoticedWithin = 7;
    const int MourningPercent = 40, NoticingPercent = 10;

    /// <summary>Place and height of the picture at the bottom of a squash.</summary>
    public float finalPositionCoef, finalScaleCoef;

    public long smallJumpsBeforeBig;
    public float gravityScale;

    /// <summary>The speed that a big hop adds.</summary>
    public float jumpForce;

    /// <summary>Seconds of squash and stretch together.</summary>
    public float jumpDelay;

    /// <summary>One for each feeling, with the signs for it as sprites below.</summary>
    public SceneObject[] emotionHolders = [];

    /// <summary>In percent: that it looks out for the hero in a physics step.</summary>
    public long onPlayerApproachEmotionShowPosibility = 100;

    Routine? hop;
    long currentSmallJumps;
    bool hasNoticedHero;

    protected Body2D? Body => field ??= Object.GetBelow<Body2D>(evenInactive: true);

    /// <summary>Its object carries the collider, which so squashes with it.</summary>
    protected abstract Sprite? Skin { get; }

    protected Collider2D? Box => Skin?.Get<Collider2D>();
    protected abstract float SmallJumpForce { get; }
    protected virtual bool CanShowEmotion => true;

    /// <summary>Even 0 percent happens once in a hundred times.</summary>
    static bool Happens(long percent) => GameRandom.Source.Next(100) <= percent;

    protected bool IsHeroWithin(float reach) => PlayerData is { } hero && Geometry2D.Distance(Transform, hero.TransformPlayer) < reach;

    protected void ResetJumping()
    {
        Box?.Trigger = false;
        hop?.Stop();
        currentSmallJumps = 0;
        if (Body is { } body)
        {
            body.Upright = true;
            body.GravityScale = gravityScale;
            body.Velocity = Vector2.Zero;
        }
        HeroServices.GameController?.OnPlayerKilledSomebody += OnPlayerKilledMate;
    }

    protected void StartJumping()
    {
        if (!hop.IsAlive() && Object.ActiveInScene) hop = StartRoutine(Hop());
    }

    /// <param name="feeling">The place of its holder. The feelings of enemies and friends are numbered alike.</param>
    protected void ShowEmotion(int feeling, long percent)
    {
        if (emotionHolders.Length == 0 || !CanShowEmotion || !Happens(percent)) return;
        if (emotionHolders.ElementAtOrDefault(feeling)?.GetAllBelow<Sprite>(evenInactive: true).RandomElement() is { } sign)
            SendToUI(Message.ShowEmotion, Transform, sign.Picture);
    }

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

    /// <summary>It is counted in physics steps, so that the rhythm is the same on every display.</summary>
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
