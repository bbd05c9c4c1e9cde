namespace Vrex.HERO;

// The hop and the dash. Both are counted in physics steps: waits in seconds would make them vary with the display.
public partial class PlayerHero
{
    const float FullPower = 100, RefillPause = 0.1f, RefillStep = 0.05f;

    /// <summary>Shares of a dash's speed with which he is thrown back.</summary>
    const float Recoil = 0.5f, BomberRecoil = 1 / 1.4f;

    /// <summary>On his way to the friend: the spring of his small hops, and how near he comes.</summary>
    const float WalkForce = 2.5f, NearEnough = 1;

    public JumpBehaviourSettings jumpSettings = new();
    public PlayerBehaviourSettings playerSettings = new();
    public ReferenceGetter playerMain = new(ReferenceType.Players, "player.main");

    /// <summary>They play at a landing and at a dash.</summary>
    public ParticleEmitter? landingEffect, dashEffect;

    Routine? hop, flight, dash, refill;
    float previousVelocityY, accumulator;
    bool movingForvard, canJump, isCutscene, isRescued, hasFirstMove;

    /// <summary>Routines count by this: the first wait of one that a contact has started ends in the same step.</summary>
    long stepsTaken;

    public bool CameraCanMove { get; set; }

    /// <summary>From 0 to 100.</summary>
    public float CurrentPower { get; private set; }

    /// <summary>His height when he last stood.</summary>
    public float Footing { get; private set; }

    /// <summary>Whether taps count. Allowing them also brings his body back.</summary>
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

    public void EnableInput(bool value) => CanMove = canJump = value;

    /// <summary>After that time he may move and hop as told.</summary>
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

    public void GetPowerData() => SetPowerTo100();

    protected override void OnPhysics() => stepsTaken++;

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
        currentWeaponLogic?.OnMove();
        Velocity = Velocity with { Y = 0 };
        StopMovement();
        StopJumping();
        dashEffect?.Play();
        dash = StartRoutine(Dash(jumpSettings.jumpSpeed));
    }

    /// <summary>Behind a shield he stands firm.</summary>
    void Bounce(float share)
    {
        if (IsDead || isRescued) return;
        StopMovement();
        Velocity = Velocity with { X = 0 };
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

        Brake();
        if (!hasFirstMove) SendToUI(Message.Movement);
        hasFirstMove = true;
        if (StageController is { } stage) Battle.StageProgress = stage.GetCompletePercent(Transform.Position);
    }

    void Brake()
    {
        movingForvard = false;
        Velocity = Velocity with { X = 0 };
    }

    void CountPoints()
    {
        var points = Transform.Position.X * Battle.GameSettings.movementPointsRate + accumulator;
        if (points <= 0) return;
        Battle.SetScore((long)points);
        accumulator = points % 1;
    }

    /// <summary>A tap only pauses the hop: afterwards he rises or falls as before.</summary>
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

    /// <summary>Each half is a step longer than its time.</summary>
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

    /// <summary>Only his picture: his box never changes. At 1 he is at his flattest.</summary>
    void Squash(float depth)
    {
        PlayerSkin.Transform.LocalScale = new(1, float.Lerp(1, playerSettings.endScaleY, depth), 1);
        PlayerSkin.Transform.LocalPosition = new(0, playerSettings.endPositionY * depth, 0);
    }

    /// <summary>While he rises fast it adds nothing.</summary>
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

/// <summary>The numbers of hop, dash and power.</summary>
public class JumpBehaviourSettings
{
    /// <summary>Seconds of squash and stretch together.</summary>
    public float jumpDelay = 0.2f;

    /// <summary>The speed that a hop adds, unless he would then rise faster than the second.</summary>
    public float jumpForce = 13, maximumJumpForce = 15;

    /// <summary>Of a dash. The player's record replaces both.</summary>
    public float jumpSpeed = 30, jumpMovementDuration = 0.1f;

    /// <summary>Seconds without gravity after a tap.</summary>
    public float jumpFlightDuration = 0.1f;

    public float powerBarRestoringSpeed = 50, powerCostPerOneMove = 8;
}

/// <summary>The numbers of the hero's body.</summary>
public class PlayerBehaviourSettings
{
    public float gravityScale = 3.1f, linearDrag;

    /// <summary>A dash adds nothing that would make him faster than this.</summary>
    public float maximumSpeed = 50;

    /// <summary>His picture at the bottom of a squash.</summary>
    public float endScaleY = 0.7f, endPositionY = -0.33f;
}
