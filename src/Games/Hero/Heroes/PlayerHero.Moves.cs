namespace Vrex.HERO;

// The hero's hops and dashes. Both count physics steps, because waiting in seconds would make them depend on the frame rate.
public partial class PlayerHero
{
    const float FullPower = 100, RefillPause = 0.1f, RefillStep = 0.05f;

    /// <summary>Speed at which the hero bounces back from an enemy, as a share of a dash's speed: usually, and from one with a bomb.</summary>
    const float Recoil = 0.5f, BomberRecoil = 1 / 1.4f;

    /// <summary>Base speed of the hops to the friend. The remaining distance is added, so the hops get lower.</summary>
    const float WalkForce = 2.5f;

    /// <summary>Distance from the friend in metres at which the hero stops.</summary>
    const float NearEnough = 1;

    public JumpBehaviourSettings jumpSettings = new();
    public PlayerBehaviourSettings playerSettings = new();
    public ReferenceGetter playerMain = new(ReferenceType.Players, "player.main");

    /// <summary>Particles for landings and dashes.</summary>
    public ParticleEmitter? landingEffect, dashEffect;

    Routine? hop, flight, dash, refill;
    float previousVelocityY, accumulator;
    bool movingForvard, canJump, isCutscene, isRescued, hasFirstMove;

    /// <summary>Number of physics steps so far. Used to measure time, since the first wait of a routine started by a contact ends in the same step.</summary>
    long stepsTaken;

    public bool CameraCanMove { get; set; }

    /// <summary>Remaining power for dashes, 0 to 100.</summary>
    public float CurrentPower { get; private set; }

    /// <summary>The hero's height when he last touched the ground.</summary>
    public float Footing { get; private set; }

    /// <summary>Whether taps move the hero. Setting this to true also enables his body and collider.</summary>
    public bool CanMove
    {
        get;
        set
        {
            field = value;
            if (!value) return;
            freeze?.Stop();
            playerRigidbody.Enabled = playerCollider.Enabled = true;
        }
    }

    Vector2 Velocity
    {
        get => playerRigidbody.Velocity;
        set => playerRigidbody.Velocity = value;
    }

    public void PerformMovement()
    {
        if (IsDead || !HavePowerForMove() || !CanMove) return;
        previousVelocityY = Velocity.Y;
        MoveForvard();
        flight?.Stop();
        flight = StartRoutine(Fly());
    }

    /// <summary>Sets whether the hero may dash and hop.</summary>
    public void EnableInput(bool value) => CanMove = canJump = value;

    /// <summary>Waits some seconds, then sets whether the hero may dash and hop.</summary>
    public IEnumerator<Wait> MovementDelay(float time, bool move, bool jump)
    {
        yield return Wait.Seconds(time);
        (canJump, CanMove) = (jump, move);
        StartJumping();
    }

    public void StopJumping() => hop?.Stop();

    public void StopMovement() => dash?.Stop();

    public void SpendPower() => CurrentPower = Math.Max(0, CurrentPower - jumpSettings.powerCostPerOneMove);

    public void SetPowerTo100() => CurrentPower = FullPower;

    /// <summary>Restores the full power, like <see cref="SetPowerTo100"/>.</summary>
    public void GetPowerData() => SetPowerTo100();

    protected override void OnPhysics()
    {
        stepsTaken++;
        if (Transform.Position.X > climbGoal) Brake();
    }

    void SetPhysicsData()
    {
        if (playerMain.GetRef<ReferencePlayerHero>() is { } record)
        {
            jumpSettings.jumpSpeed = record.jumpSpeed;
            jumpSettings.jumpMovementDuration = record.jumpMovementDuration;
        }
        playerRigidbody.GravityScale = playerSettings.gravityScale;
        playerRigidbody.Drag = playerSettings.linearDrag;
        CameraCanMove = false;
    }

    bool HavePowerForMove()
    {
        if (CurrentPower > jumpSettings.powerCostPerOneMove) return true;
        if (!refill.IsAlive()) refill = StartRoutine(Refill());
        return false;
    }

    IEnumerator<Wait> Refill()
    {
        yield return Wait.Seconds(RefillPause);
        while (CurrentPower < FullPower)
        {
            CurrentPower = Math.Min(FullPower, CurrentPower + jumpSettings.powerBarRestoringSpeed * RefillStep);
            yield return Wait.Seconds(RefillStep);
        }
    }

    void MoveForvard()
    {
        CameraCanMove = true;
        SpendPower();
        if (climbGoal != null) Brake();
        currentWeaponLogic?.OnMove();
        Velocity = Velocity with { Y = 0 };
        StopMovement();
        StopJumping();
        dashEffect?.Play();
        dash = StartRoutine(Dash(jumpSettings.jumpSpeed));
    }

    /// <summary>Bounces the hero back after he has rammed something. With a shield he stays where he is.</summary>
    void Bounce(float share)
    {
        if (IsDead || isRescued) return;
        StopMovement();
        Brake();
        dash = StartRoutine(Dash(CurrentBonus == WeaponHeroType.Shield ? 0 : -share * jumpSettings.jumpSpeed));
    }

    IEnumerator<Wait> Dash(float speed)
    {
        if (Velocity.X + jumpSettings.jumpSpeed <= playerSettings.maximumSpeed) Velocity += new Vector2(speed, 0);
        movingForvard = true;
        Squash(0);
        Sound("move");
        if (Velocity.X > 0) CountPoints();
        for (var end = stepsTaken + StepsIn(jumpSettings.jumpMovementDuration); stepsTaken < end;) yield return Wait.PhysicsStep;

        if (climbGoal == null) Brake();
        if (!hasFirstMove) SendToUI(Message.Movement);
        hasFirstMove = true;
        if (StageController is { } stage) Battle.StageProgress = stage.GetCompletePercent(Transform.Position);
    }

    void Brake()
    {
        movingForvard = false;
        climbGoal = null;
        Velocity = Velocity with { X = 0 };
    }

    void CountPoints()
    {
        var points = Transform.Position.X * Battle.GameSettings.movementPointsRate + accumulator;
        if (points <= 0) return;
        Battle.SetScore((long)points);
        accumulator = points % 1;
    }

    /// <summary>Keeps the hero at his height for a moment after a tap. Then he rises or falls as before.</summary>
    IEnumerator<Wait> Fly()
    {
        playerRigidbody.GravityScale = 0;
        for (var end = stepsTaken + StepsIn(jumpSettings.jumpFlightDuration); stepsTaken < end;) yield return Wait.PhysicsStep;
        playerRigidbody.GravityScale = playerSettings.gravityScale;
        if (Velocity.Y + previousVelocityY <= jumpSettings.maximumJumpForce) Velocity += new Vector2(0, previousVelocityY);
    }

    static int StepsIn(float seconds) => (int)MathF.Round(seconds / Clock.PhysicsStep);

    void StartJumping()
    {
        if (canJump && !isCutscene && !hop.IsAlive()) hop = StartRoutine(Hop(() => Jump(jumpSettings.jumpForce)));
    }

    /// <summary>Squashes the hero, lets him jump, and stretches him again. Each half takes one physics step longer than its share of the time.</summary>
    IEnumerator<Wait> Hop(Action leap)
    {
        var half = StepsIn(jumpSettings.jumpDelay / 2) + 1;
        var lowest = stepsTaken + half;
        while (stepsTaken < lowest + half)
        {
            Squash(1 - (float)Math.Abs(lowest - stepsTaken) / half);
            yield return Wait.PhysicsStep;
            if (stepsTaken == lowest) leap();
        }
        Squash(0);
    }

    /// <summary>Squashes the hero's picture, but not his collider.</summary>
    /// <param name="depth">0 for the normal shape, 1 for the flattest.</param>
    void Squash(float depth)
    {
        PlayerSkin.Transform.LocalScale = new(1, float.Lerp(1, playerSettings.endScaleY, depth), 1);
        PlayerSkin.Transform.LocalPosition = new(0, playerSettings.endPositionY * depth, 0);
    }

    /// <summary>Adds upward speed, unless the hero would then rise too fast.</summary>
    void Jump(float force, Vector2 more = default)
    {
        if (!canJump) return;
        Sound("jump");
        if (Velocity.Y + force <= jumpSettings.maximumJumpForce) Velocity += more + new Vector2(0, force);
        currentWeaponLogic?.OnJump();
    }

    void WalkTo(Vector3 friend)
    {
        if (isRescued) return;
        isRescued = true;
        isCutscene = true;
        CanMove = false;
        LastRespawnPosition = friend + Vector3.UnitY;
        StopMovement();
        StopJumping();
        Brake();
        Battle.CountRescue();
        StartRoutine(Walk(friend.X));
    }

    IEnumerator<Wait> Walk(float goal)
    {
        SendToUI(Message.RequestPage, Page.Cutscene);
        while (Math.Abs(goal - Transform.Position.X) > NearEnough)
        {
            if (!hop.IsAlive()) hop = StartRoutine(Hop(() => Skip(goal - Transform.Position.X)));
            yield return Wait.PhysicsStep;
        }
        StopJumping();
        Squash(0);
        Brake();
        canJump = false;
        isCutscene = false;
        PlayerSkin.Picture = currentUnit?.Reference.LoadPicture("glad") ?? PlayerSkin.Picture;
        SendToUI(Message.Say, SayTextTypeHero.Thanks);
        SendToUI(Message.RequestPage, Page.Result);
    }

    void Skip(float way)
    {
        var force = Math.Abs(way) + 1;
        Jump(WalkForce, new(MathF.CopySign(force, way), force));
    }
}

/// <summary>Settings for the hero's hops, dashes and power.</summary>
public class JumpBehaviourSettings
{
    /// <summary>Duration of one squash and stretch in seconds.</summary>
    public float jumpDelay = 0.2f;

    /// <summary>Speed that a hop adds, and highest speed upwards, both in metres per second. A hop that would exceed the limit adds nothing.</summary>
    public float jumpForce = 13, maximumJumpForce = 15;

    /// <summary>Speed in metres per second and duration in seconds of a dash. Replaced by the values of <see cref="ReferencePlayerHero"/>.</summary>
    public float jumpSpeed = 30, jumpMovementDuration = 0.1f;

    /// <summary>Seconds without gravity after a tap.</summary>
    public float jumpFlightDuration = 0.1f;

    /// <summary>Power regained per second, and power that one dash costs.</summary>
    public float powerBarRestoringSpeed = 50, powerCostPerOneMove = 8;
}

/// <summary>Settings for the hero's body.</summary>
public class PlayerBehaviourSettings
{
    public float gravityScale = 3.1f, linearDrag;

    /// <summary>Highest sideways speed in metres per second. A dash that would exceed it adds nothing.</summary>
    public float maximumSpeed = 50;

    /// <summary>Height and vertical offset of the hero's picture when fully squashed.</summary>
    public float endScaleY = 0.7f, endPositionY = -0.33f;
}
