namespace Vrex.HERO;

/// <summary>
/// Keeps ahead of the hero, and frames the menu, the rescue and a death. All that moves it adds its share to the same
/// place, so a shake or a zoom can come in the middle of the chase.
/// </summary>
public partial class CameraSystemHero : StaticBehaviour, IMainCamera, ICameraController
{
    public enum GameState { MainMenu = 0, SkinShop = 1, Battle = 2 }

    /// <summary>In place of a size: the one that it should have now.</summary>
    public const float SameSize = -1;

    const float MoveTime = 0.5f, Entrance = 20, Centred = 0.5f, ArrivalLead = 0.2f, GallerySize = 6, WidestLift = 0.7f;

    /// <summary>The share of what it lags that it makes up in a second, at first.</summary>
    const float ChaseLandscape = 2, ChasePortrait = 4, ChaseUpwards = 5;

    /// <summary>So far the hero may rise before it follows, and that share of it he may sink.</summary>
    const float BandLandscape = 2.2f, BandPortrait = 4, LowerBand = 0.3f;

    /// <summary>The sea of cloud hides so many metres of the picture, with some to spare.</summary>
    const float SeaDepth = 7.5f;

    /// <summary>So far ahead land may be his next, and so much higher in the picture he may stand for it.</summary>
    const float Outlook = 12, HighestPlace = 7;

    public float baseOrtographicSizePortrait = 20, baseOrtographicSizeLandscape = 15;
    public float sizePortrait = 15, sizeLandscape = 15;
    public Backdrop backdrop = null!;

    /// <summary>Where it goes back to from a close look at the heroes.</summary>
    public Vector3 CameraPreviousTransform { get; set; }

    public float previousCameraSize = 20;

    CameraData tuning = new();
    GameState currentState;
    Transform? target;
    PlayerHero? player;
    Routine? smoothMover, deathMove, camSizeChanger;
    Vector2 solvedFor;
    float currentSize, distancePercent, distanceDelta, heightDeltaTop, maxHeightDelta = 3;
    bool hasFirstMove, lastIsLandscape, mustSolve;

    public override StaticType StaticType => StaticType.MainCamera;
    public override string Description { get => $"[CameraController] {Object.Name}"; set { } }

    public Camera Camera => field ??= Get<Camera>()!;
    public Camera CameraObject => Camera;
    public Transform TransformCamera => Transform;
    public float CameraSpeed { get; set; }
    public float VerticalSpeed { get; set; }
    public bool ShowingContent { get; set; }
    public float CalculatedOrtographicSize => IsLandscape ? baseOrtographicSizeLandscape : baseOrtographicSizePortrait;

    /// <summary>What is set also stays its size after later moves.</summary>
    public float OrthographicSize
    {
        get => Size;
        set => Size = currentSize = value;
    }

    public static bool IsLandscape => Aspect > 1;

    static float Aspect => Display.Size.X / Display.Size.Y;

    float Size
    {
        get => Camera.HalfHeight;
        set
        {
            Camera.HalfHeight = value;
            backdrop.Fit(value, Aspect);
        }
    }

    Vector2 Place
    {
        get => Transform.Position.AsVector2();
        set => Transform.Position = new(value, Transform.Position.Z);
    }

    Vector2 HeroPlace => target?.Position.AsVector2() ?? Place;

    bool IsChasing => player is { IsDead: false, CameraCanMove: true };

    /// <summary>How far the hero is above the line on which he should be. It lies higher where the clouds would hide the land before him.</summary>
    float Rise => HeroPlace.Y - (Place.Y - heightDeltaTop) - Math.Clamp(Drop - (Size - heightDeltaTop - SeaDepth), 0, HighestPlace);

    /// <summary>How deep the land lies on which he may come down next.</summary>
    float Drop => HeroPlace.Y - player?.StageController?.LowestLand(HeroPlace.X, HeroPlace.X + Outlook) ?? 0;

    public void SetTarget(Transform? followed)
    {
        target = followed;
        player = followed?.Object.Get<PlayerHero>();
    }

    public void SetCameraToTarget()
    {
        if (target == null) return;
        SolveOrientation(force: true);
        CameraMove(target.Position, MoveTime, SameSize, offset: false);
    }

    public Routine CameraMove(Vector3 position, float duration, float size, bool offset)
    {
        if (size == SameSize) size = currentSize;
        if (offset) distanceDelta = size * Aspect * ArrivalLead;
        return Glide(position.AsVector2() + (offset ? new Vector2(distanceDelta, heightDeltaTop) : default), size, duration);
    }

    public void StopSmoothMover() => smoothMover?.Stop();

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.ProfileLoaded:
                SetData();
                UpdateBG();
                break;
            case Message.ToBattle:
                UpdateBG();
                currentState = GameState.Battle;
                hasFirstMove = false;
                break;
            case Message.Movement:
                hasFirstMove = true;
                SolveOrientation(force: true);
                break;
            case Message.ToHangar:
                currentState = GameState.MainMenu;
                hasFirstMove = false;
                break;
            case Message.SetPage: OnPageChange(parameters.Get<Page>(0)); break;
            case Message.Reload or Message.RespawnRequest:
                deathMove?.Stop();
                Clock.Scale = 1;
                break;
        }
    }

    protected override void OnCreated()
    {
        SaveInstance();
        lastIsLandscape = IsLandscape;
        currentSize = CalculatedOrtographicSize;
    }

    protected override void OnFirstFrame()
    {
        SetData();
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        Place -= new Vector2(Entrance, 0);
    }

    protected override void OnFrame()
    {
        backdrop.Fit(Size, Aspect);
        if (IsLandscape != lastIsLandscape)
        {
            lastIsLandscape = IsLandscape;
            SendToUI(Message.ChangeOrientation, lastIsLandscape);
        }
        (CameraSpeed, VerticalSpeed) = (0, 0);
        if (player is { IsDead: false }) SolveOrientation(force: false);
        if (IsChasing && !ShowingContent) Chase();
    }

    void SetData()
    {
        tuning = GameData.Instance?.Camera ?? tuning;
        distancePercent = tuning.DistancePercent;
        (distanceDelta, heightDeltaTop) = (Lead(Size, distancePercent), Lift(Size));
    }

    /// <summary>From the hero to the middle, if he stands at that share of the picture's width.</summary>
    static float Lead(float size, float share) => size * Aspect * 2 * (Centred - share);

    /// <summary>The same upwards. It grows with the width too, but only so far: seen from a roof or a cliff, the lane would sink into the clouds.</summary>
    float Lift(float size) => Lead(size, tuning.HeightPercentTop) * Math.Min(1, WidestLift / Aspect);

    void UpdateBG()
    {
        if (Stages.Current is { } stage) backdrop.Show(stage.Reference);
    }

    void OnPageChange(Page page)
    {
        switch (page)
        {
            case Page.Base:
                currentState = GameState.MainMenu;
                OrthographicSize = CalculatedOrtographicSize;
                if (Size <= GallerySize) OnCharacterGalleryClosed();
                break;
            case Page.GameMode:
                SetData();
                currentState = GameState.Battle;
                break;
            case Page.Result or Page.Cutscene:
                distancePercent = Centred;
                SolveOrientation(force: true);
                break;
        }
    }

    void OnCharacterGalleryClosed()
    {
        deathMove?.Stop();
        Glide(CameraPreviousTransform.AsVector2(), previousCameraSize, 2 * MoveTime);
    }

    /// <summary>It rises and sinks only while it moves sideways.</summary>
    void Chase()
    {
        SolveX();
        if (CameraSpeed != 0) SolveY();
    }

    void SolveX()
    {
        var behind = HeroPlace.X + distanceDelta - Place.X;
        var pace = IsLandscape ? ChaseLandscape : ChasePortrait;
        CameraSpeed = behind * pace;
        Place += new Vector2(behind * ShareOfFrame(pace), 0);
    }

    void SolveY()
    {
        var rise = Rise;
        var floor = LowerBand * maxHeightDelta;
        // It follows him up gently, but down at speed from the first: he falls fast.
        var below = rise > maxHeightDelta ? rise - maxHeightDelta : rise < -floor ? rise - floor : 0;
        VerticalSpeed = below * ChaseUpwards;
        Place += new Vector2(0, below * ShareOfFrame(ChaseUpwards));
    }

    static float ShareOfFrame(float pace) => 1 - MathF.Exp(-pace * Clock.Delta);

    /// <summary>Frames the hero anew, when asked to or when the window has changed. A move that runs is waited for.</summary>
    void SolveOrientation(bool force)
    {
        mustSolve |= force || solvedFor != Display.Size;
        if (!mustSolve || smoothMover.IsAlive()) return;
        mustSolve = false;
        solvedFor = Display.Size;
        if (currentState == GameState.MainMenu)
        {
            currentSize = CalculatedOrtographicSize;
            Glide(HeroPlace, currentSize, MoveTime);
        }
        else if (currentState == GameState.Battle && hasFirstMove) FrameBattle();
    }

    /// <summary>At the rescue he stands in the very middle, between the caption and the buttons.</summary>
    void FrameBattle()
    {
        (currentSize, maxHeightDelta) = IsLandscape ? (sizeLandscape, BandLandscape) : (sizePortrait, BandPortrait);
        distanceDelta = Lead(currentSize, distancePercent);
        heightDeltaTop = distancePercent == Centred ? 0 : Lift(currentSize);
        var feet = player?.Footing ?? HeroPlace.Y;
        Glide(new(HeroPlace.X + distanceDelta, feet + heightDeltaTop), currentSize, MoveTime);
    }

    Routine Glide(Vector2 place, float size, float duration)
    {
        StopSmoothMover();
        return smoothMover = StartRoutine(Move(place - Place, size - Size, duration));
    }

    /// <summary>Sideways it leaves the way to a chase: the two together would overshoot.</summary>
    IEnumerator<Wait> Move(Vector2 way, float growth, float duration)
    {
        for (var done = 0f; done < 1;)
        {
            yield return Wait.NextFrame;
            var next = Math.Min(1, done + Clock.Delta / duration);
            var share = Eased(next) - Eased(done);
            Place += (IsChasing ? way with { X = 0 } : way) * share;
            Size += growth * share;
            done = next;
        }
    }

    static float Eased(float share) => share * share * (3 - 2 * share);

    /// <summary>Goes back to the size that it should have.</summary>
    public void ChangeSize()
    {
        camSizeChanger?.Stop();
        camSizeChanger = StartRoutine(Move(Vector2.Zero, currentSize - Size, MoveTime));
    }
}

/// <summary>The camera that follows the hero.</summary>
public interface ICameraController : IStatic
{
    Camera Camera { get; }
    Transform TransformCamera { get; }

    /// <summary>Metres a second, while it chases the hero.</summary>
    float CameraSpeed { get; set; }

    float VerticalSpeed { get; set; }

    /// <summary>The size that it has in the menu, in this window.</summary>
    float CalculatedOrtographicSize { get; }

    /// <summary>While it shows what lies ahead, taps don't count.</summary>
    bool ShowingContent { get; set; }

    /// <summary>Travels there, stays a while, comes back and removes the pattern.</summary>
    void ShowNewPattern(Vector3 position, SceneObject? pattern, bool isPattern);

    void Shake(bool isDeath);

    /// <summary>Slows time, closes in on the hero, and then asks for the page of the second chance.</summary>
    void OnPlayerDeath();

    void IncreazeCameraSizeOnTowerBuilding(long level);

    /// <param name="offset">It looks a little ahead of and above that place.</param>
    Routine CameraMove(Vector3 position, float duration, float size, bool offset);
}

/// <summary>The tuning of the camera.</summary>
public class CameraData
{
    /// <summary>Where the hero stands, from 0 at the left edge to 0.5 in the middle.</summary>
    public float DistancePercent { get; set; }

    /// <summary>The same upwards, also as a share of the width.</summary>
    public float HeightPercentTop { get; set; }

    /// <summary>Has no effect: the window's shape sets the pace of the chase.</summary>
    public float FollowSpeed { get; set; }

    public float ShakeRadius { get; set; }
    public float ShakeDuration { get; set; }
    public float DelayBeforeShowingNewPattern { get; set; }
    public float ShowingNewPatternLength { get; set; }

    /// <summary>Metres in each step of a look ahead.</summary>
    public float ShowingNewPatternMovementSpeed { get; set; } = 1;
}
