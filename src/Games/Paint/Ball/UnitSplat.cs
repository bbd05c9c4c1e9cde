namespace Vrex;

/// <summary>The ball that the player rolls through the maze. A swipe makes it roll until a wall stops it. It paints every cell on its path.</summary>
public class UnitSplat : MonoBehaviourBase
{
    const long StopPulse = 50, VictoryPulse = 300;
    const float SquashTime = 0.05f;

    /// <summary>Movement of the finger that tells its direction, as a share of the window's height.</summary>
    const float LeastSwipe = 0.004f;

    static readonly Vector3 squash = new(0.2f, 0, -0.2f);

    /// <summary>Speed in cells per second.</summary>
    public float speed = 10;

    /// <summary>Parent of the skin's model. It is turned in the direction of the roll.</summary>
    public Transform modelRoot = null!;
    public Animator? animator;

    /// <summary>Id of the effect that is played when a cell is painted; -1 for none.</summary>
    public int cellEffectId = -1;

    /// <summary>Id of the effect that is played when a roll wins the level. If it is -1, such a roll has no victory sound, vibration or animation either.</summary>
    public int victoryEffectId = -1;

    /// <summary>Id of the sound that is played when a cell is painted; -1 for none.</summary>
    public int cellSoundId = -1;

    /// <summary>Id of the sound that is played when the ball starts to roll; -1 for none.</summary>
    public int rollSoundId = -1;

    /// <summary>Id of the sound that is played when the ball stops; -1 for none.</summary>
    public int stopSoundId = -1;

    /// <summary>Id of the sound that is played when the level is won; -1 for none.</summary>
    public int victorySoundId = -1;

    /// <summary>Whether the player can move the ball. False from the moment when a level is won until the next one is played.</summary>
    public bool inputEnabled;

    readonly Touch touch = new();
    readonly BufferedDirection bufferedDirection = new();

    /// <summary>Movement of the finger in pixels since the last roll, or since the last attempt to start one.</summary>
    Vector2 swipe;
    FieldSplat? maze;
    Routine? roll;
    DataLong? dataMoves;
    DataUnitsSplat? dataUnits;
    bool hasCelebrated;

    /// <summary>Cell that the ball is on.</summary>
    public CellSplat? CurrentCell { get; private set; }

    /// <summary>Model of the current skin.</summary>
    public SceneObject? Model { get; private set; }
    public bool IsRolling => roll is { IsRunning: true };

    /// <summary>Puts the ball on the start cell of a level.</summary>
    public void StartGame(FieldSplat field)
    {
        roll?.Stop();
        dataMoves ??= ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, FieldSplat.MovesId);
        maze = field;
        hasCelebrated = false;
        Log.Info($"{Object.Name.FormatString("color:green")} start game! Field: {field.Object.Name.FormatString("color:cyan")}", this);
        if ((CurrentCell = field.GetStart() ?? field.GetNear(Transform.Position)) is not { } start) return;
        Transform.Position = start.Transform.Position + Vector3.UnitY;
        modelRoot.LocalAngles = Vector3.Zero;
        animator?.Trigger("arrive");
        start.SetReady(field.KeyMaterial);
    }

    public void EndGame() => inputEnabled = false;
    public void EnableInput(bool enable) => inputEnabled = enable;

    /// <summary>Starts a roll in the direction of a pointer movement, however small.</summary>
    public void CheckInput(float x, float y)
    {
        if (Directions.Of(new(x, y)) is { } direction) Move(direction);
    }

    /// <summary>Starts a roll in one of the <see cref="Directions"/>. Does nothing if a wall is in the way or the ball is rolling.</summary>
    public void Move(string direction)
    {
        if (IsRolling || maze.AliveOrNull()?.GetPath(CurrentCell, direction) is not [.., var last] path) return;
        modelRoot.LocalRotation = EulerAngles.LookRotation(Above(last) - Transform.Position);
        roll = StartRoutine(Roll(path));
    }

    /// <summary>Moves the ball to a cell at its usual speed, without painting the cell or counting a move.</summary>
    public void Move(CellSplat target) => StartRoutine(Step(target));

    /// <summary>Puts the ball on a cell at once.</summary>
    public void FinalMove(CellSplat target)
    {
        Transform.Position = Above(target);
        CurrentCell = target;
    }

    /// <summary>Celebrates the victory. Only works once for each level, since skipping a level during a roll calls it twice.</summary>
    public void PlayEffectsCompete()
    {
        if (hasCelebrated) return;
        hasCelebrated = true;
        VibrationSystem?.Vibrate(VictoryPulse);
        PlayEffect(victoryEffectId, Transform.Position);
        Sound(victorySoundId);
        animator?.Trigger("victory");
        maze?.Get<WetPaint>()?.SendWave(Transform.Position);
    }

    /// <summary>Shows the model of the skin that the player has chosen.</summary>
    public void OnChangeUnits()
    {
        Model?.Destroy();
        Model = dataUnits?.Current?.Reference is { } skin ? Resources.Load<Template>(skin.Prefab)?.Create(modelRoot) : null;
        Model?.Transform.LocalPosition = Vector3.Zero;
    }

    protected override void OnFirstFrame()
    {
        dataUnits = ExtensionsBase.GetDatas<DataUnitsSplat>(ReferenceType.Units);
        dataUnits?.OnChangedCollection += OnChangeUnits;
        OnChangeUnits();
    }

    protected override void OnFrame()
    {
        touch.Update();
        if (FullScreenCover.IsShown) return;
        if (UI?.CurrentPage == Page.Base) WaitForSwipe();
        if (!inputEnabled || UI?.CurrentPage != Page.GameMode) return;
        bufferedDirection.Update(touch, IsRolling);
        FollowFinger();
        if (!IsRolling && bufferedDirection.Take() is { } direction) Move(direction);
    }

    /// <summary>
    /// Starts a roll once the finger has moved far enough, or at the end of a shorter swipe. The movement within one frame can't
    /// decide: with short frames it is a single pixel, which may point anywhere.
    /// </summary>
    void FollowFinger()
    {
        swipe = touch.Began || IsRolling ? Vector2.Zero : swipe + touch.Moved;
        if (swipe.Length() < LeastSwipe * Display.Size.Y && !touch.Ended) return;
        CheckInput(swipe.X, swipe.Y);
        swipe = Vector2.Zero;
    }

    /// <summary>Starts the level on a swipe over the main page. The swipe then also starts the first roll.</summary>
    void WaitForSwipe()
    {
        bufferedDirection.Update(touch, isRolling: true);
        if (bufferedDirection.HasDirection) SendToUI(Message.ToGameMode);
    }

    /// <summary>
    /// Rolls along the path and paints its cells. Movement left over at one cell counts towards the next, so the ball
    /// doesn't pause on each cell.
    /// </summary>
    IEnumerator<Wait> Roll(List<CellSplat> path)
    {
        dataMoves?.Increment(1);
        Sound(rollSoundId);
        var way = speed * Clock.Delta;
        var painted = 0;
        foreach (var next in path)
        {
            for (; !Reach(next, ref way); way = speed * Clock.Delta) yield return Wait.NextFrame;
            if (next.SetReady(maze!.KeyMaterial)) Splash(next, painted++);
            if (!inputEnabled) break;
        }
        Stop();
    }

    IEnumerator<Wait> Step(CellSplat target)
    {
        for (var way = speed * Clock.Delta; !Reach(target, ref way); way = speed * Clock.Delta) yield return Wait.NextFrame;
    }

    /// <summary>Moves the ball towards a cell by the given distance at most. Returns true if it arrives, and leaves the rest of the distance.</summary>
    bool Reach(CellSplat target, ref float way)
    {
        var ahead = Above(target) - Transform.Position;
        if (ahead.Length() > way)
        {
            Transform.Position += Vector3.Normalize(ahead) * way;
            return false;
        }
        way -= ahead.Length();
        FinalMove(target);
        return true;
    }

    Vector3 Above(CellSplat cell) => cell.Transform.Position with { Y = Transform.Position.Y };

    /// <summary>Shows and sounds the painting of a cell. The sound gets a note higher with each cell of a roll.</summary>
    void Splash(CellSplat cell, int note)
    {
        PlayEffect(cellEffectId, cell.Transform.Position + Vector3.UnitY);
        if (cellSoundId != -1) Sounds?.Play(cellSoundId, note);
    }

    void Stop()
    {
        VibrationSystem?.Vibrate(StopPulse);
        Sound(stopSoundId);
        // The animation starts from the true size, since the last one may still be running.
        Model?.Transform.TweenScale(null, Vector3.One, Vector3.One + squash, SquashTime, TweenMode.PingPong, cycles: 1);
        if (victoryEffectId != -1 && !inputEnabled) PlayEffectsCompete();
    }

    /// <summary>Plays an effect. Its own particles get the colour of the level's paint; those of its child objects keep theirs.</summary>
    void PlayEffect(int effectId, Vector3 from)
    {
        if (effectId != -1 && Effects?.Play(effectId, from, Quaternion.Identity)?.Object.Get<ParticleEmitter>() is { } paint) paint.Color = maze!.KeyMaterial.material.Color;
    }

    static void Sound(int id)
    {
        if (id != -1) Sounds?.Play(id);
    }
}
