namespace Vrex.HERO;

/// <summary>
/// Camera that follows the hero and frames the menu, the offer to continue, and the hero's death. Every movement adds its own offset
/// to the position, so a shake or zoom can happen while the camera follows the hero.
/// </summary>
public partial class CameraSystemHero : StaticBehaviour, IMainCamera, ICameraController
{
    public enum GameState { MainMenu = 0, SkinShop = 1, Battle = 2 }

    /// <summary>Special size for <see cref="CameraMove"/>: keeps the intended size, or returns to it.</summary>
    public const float SameSize = -1;

    const float MoveTime = 0.5f, Entrance = 20, Centred = 0.5f, ArrivalLead = 0.2f, GallerySize = 6, WidestLift = 0.7f;

    /// <summary>Rate per second at which the camera catches up with the hero sideways, in a wide window.</summary>
    const float ChaseLandscape = 2;

    /// <summary>Rate per second at which the camera catches up with the hero sideways, in an upright window.</summary>
    const float ChasePortrait = 4;

    /// <summary>Rates per second at which the camera catches up with the hero vertically. Downwards it is quicker, because he falls fast.</summary>
    const float ChaseUpwards = 5, ChaseDownwards = 12;

    /// <summary>Metres by which the hero may rise before the camera follows, in a wide window.</summary>
    const float BandLandscape = 2.2f;

    /// <summary>Metres by which the hero may rise before the camera follows, in an upright window.</summary>
    const float BandPortrait = 4;

    /// <summary>Distance by which the hero may sink before the camera follows, as a share of that by which he may rise.</summary>
    const float LowerBand = 0.3f;

    /// <summary>Metres at the bottom of the picture that the clouds hide, including a margin.</summary>
    const float SeaDepth = 7.5f;

    /// <summary>Metres ahead of the hero in which land is kept visible, and the most metres by which he may be higher in the picture for that.</summary>
    const float Outlook = 12, HighestPlace = 7;

    /// <summary>Greatest distance in metres at which the camera glides to a hero who was moved. If he is further away, it jumps.</summary>
    const float LongestGlide = 40;

    /// <summary>Half the height of the picture in the menu, in metres, in an upright and in a wide window.</summary>
    public float baseOrtographicSizePortrait = 20, baseOrtographicSizeLandscape = 15;

    /// <summary>Half the height of the picture during a run, in metres, in an upright and in a wide window.</summary>
    public float sizePortrait = 15, sizeLandscape = 15;

    public Backdrop backdrop = null!;

    /// <summary>Position to which the camera returns after a close view of the heroes.</summary>
    public Vector3 CameraPreviousTransform { get; set; }

    /// <summary>Size to which the camera returns after a close view of the heroes.</summary>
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

    /// <summary>Half the height of the picture in metres. Setting it also sets the size to which later camera moves return.</summary>
    public float OrthographicSize
    {
        get => Size;
        set => Size = currentSize = value;
    }

    public static bool IsLandscape => Display.IsWide;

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

    /// <summary>Metres by which the hero is above his usual height in the picture. That height is raised if the clouds would hide the land ahead.</summary>
    float Rise => HeroPlace.Y - (Place.Y - heightDeltaTop) - Math.Clamp(Drop - (Size - heightDeltaTop - SeaDepth), 0, HighestPlace);

    /// <summary>Metres between the hero and the lowest land on which he may land next.</summary>
    float Drop => HeroPlace.Y - player?.StageController?.LowestLand(HeroPlace.X, HeroPlace.X + Outlook) ?? 0;

    public void SetTarget(Transform? followed)
    {
        target = followed;
        player = followed?.Object.Get<PlayerHero>();
    }

    /// <summary>Moves the camera to the hero after he was moved to another place.</summary>
    public void SetCameraToTarget()
    {
        if (target == null) return;
        JumpToDistantHero();
        SolveOrientation(force: true);
        CameraMove(target.Position, MoveTime, SameSize, offset: false);
    }

    /// <summary>Jumps to the hero if he is far away. Gliding there would make dizzy, because islands would rush by for half a second.</summary>
    public void JumpToDistantHero()
    {
        if (Vector2.Distance(Place, HeroPlace) <= LongestGlide) return;
        StopSmoothMover();
        Place = HeroPlace;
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
        if (player is { IsDead: false }) SolveOrientation(force: false);
        if (IsChasing && !ShowingContent) Chase();
        else (CameraSpeed, VerticalSpeed) = (0, 0);
    }

    void SetData()
    {
        tuning = GameData.Instance?.Camera ?? tuning;
        distancePercent = tuning.DistancePercent;
        (distanceDelta, heightDeltaTop) = (Lead(Size, distancePercent), Lift(Size));
    }

    /// <summary>Returns the metres between the hero and the middle of the picture.</summary>
    /// <param name="share">Where the hero stands, as a share of the picture's width.</param>
    static float Lead(float size, float share) => size * Aspect * 2 * (Centred - share);

    /// <summary>
    /// Returns the metres by which the middle of the picture is above the hero. Limited in wide windows, where the ground would otherwise
    /// sink into the clouds.
    /// </summary>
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

    /// <summary>Follows the hero. During a camera move only sideways, because the move itself leads up or down.</summary>
    void Chase()
    {
        SolveX();
        if (smoothMover.IsAlive()) VerticalSpeed = 0;
        else SolveY();
    }

    void SolveX()
    {
        var speed = CameraSpeed;
        Place = Place with { X = Place.X.SpringTo(HeroPlace.X + distanceDelta, ref speed, IsLandscape ? ChaseLandscape : ChasePortrait) };
        CameraSpeed = speed;
    }

    /// <summary>Follows the hero vertically while he is outside a band around his usual height.</summary>
    void SolveY()
    {
        var (rise, speed) = (Rise, VerticalSpeed);
        var beyond = rise - Math.Clamp(rise, -LowerBand * maxHeightDelta, maxHeightDelta);
        Place = Place with { Y = Place.Y.SpringTo(Place.Y + beyond, ref speed, beyond < 0 ? ChaseDownwards : ChaseUpwards) };
        VerticalSpeed = speed;
    }

    /// <summary>Frames the hero again if forced or if the window's size has changed. Waits for a running camera move to end.</summary>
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

    /// <summary>Frames the hero for play. After a death he is in the middle, between the caption and the buttons.</summary>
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

    /// <summary>
    /// Moves and zooms over some seconds. While the camera follows the hero, it is moved only up and down; otherwise it would overshoot
    /// sideways.
    /// </summary>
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

    /// <summary>Zooms back to the intended size.</summary>
    public void ChangeSize()
    {
        camSizeChanger?.Stop();
        camSizeChanger = StartRoutine(Move(Vector2.Zero, currentSize - Size, MoveTime));
    }
}

/// <summary>Camera that follows the hero.</summary>
public interface ICameraController : IStatic
{
    Camera Camera { get; }
    Transform TransformCamera { get; }

    /// <summary>Sideways speed in metres per second while following the hero.</summary>
    float CameraSpeed { get; set; }

    /// <summary>Vertical speed in metres per second while following the hero.</summary>
    float VerticalSpeed { get; set; }

    /// <summary>Half the height of the picture in the menu, in metres, for the current shape of the window.</summary>
    float CalculatedOrtographicSize { get; }

    /// <summary>Whether the camera is showing what lies ahead. Taps are ignored meanwhile.</summary>
    bool ShowingContent { get; set; }

    /// <summary>Moves the camera to a position ahead, waits, moves back and destroys the pattern that was shown.</summary>
    void ShowNewPattern(Vector3 position, SceneObject? pattern, bool isPattern);

    /// <summary>Shakes the camera, more strongly for a death.</summary>
    void Shake(bool isDeath);

    /// <summary>Slows down time and zooms in on the dead hero. Then opens the page that offers to continue.</summary>
    void OnPlayerDeath();

    /// <summary>Zooms out and moves the camera up, to show a tower with this number of storeys.</summary>
    void IncreazeCameraSizeOnTowerBuilding(long level);

    /// <summary>Moves the camera to a position.</summary>
    /// <param name="offset">Whether to aim a little ahead of and above the position.</param>
    Routine CameraMove(Vector3 position, float duration, float size, bool offset);
}

/// <summary>Settings of the camera.</summary>
public class CameraData
{
    /// <summary>Where the hero stands in the picture, from 0 at the left edge to 0.5 in the middle.</summary>
    public float DistancePercent { get; set; }

    /// <summary>Where the hero stands in the picture vertically, as a share of the picture's width.</summary>
    public float HeightPercentTop { get; set; }

    /// <summary>Not used. The window's shape decides how fast the camera follows.</summary>
    public float FollowSpeed { get; set; }

    /// <summary>Greatest offset of one step of a shake, in metres.</summary>
    public float ShakeRadius { get; set; }

    /// <summary>Duration of a shake in seconds. A light one is shorter.</summary>
    public float ShakeDuration { get; set; }

    /// <summary>Seconds before the camera starts to look ahead.</summary>
    public float DelayBeforeShowingNewPattern { get; set; }

    /// <summary>Shortest time in seconds for which the camera shows what lies ahead.</summary>
    public float ShowingNewPatternLength { get; set; }

    /// <summary>Metres by which the camera moves every 0.03 seconds while it shows what lies ahead.</summary>
    public float ShowingNewPatternMovementSpeed { get; set; } = 1;
}
