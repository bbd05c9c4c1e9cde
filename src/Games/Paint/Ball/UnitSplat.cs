namespace Vrex;

/// <summary>The ball. A swipe sends it rolling until a wall stops it, and it paints what it crosses.</summary>
public class UnitSplat : MonoBehaviourBase
{
    const long StopPulse = 50, VictoryPulse = 300;
    const float SquashTime = 0.05f;
    static readonly Vector3 squash = new(0.2f, 0, -0.2f);

    /// <summary>Cells a second.</summary>
    public float speed = 10;

    /// <summary>Holds the skin's model, and faces the way of the roll.</summary>
    public Transform modelRoot = null!;
    public Animator? animator;

    /// <summary>-1 for none. Without an effect for it, a roll that wins is not celebrated at all.</summary>
    public int cellEffectId = -1, victoryEffectId = -1;
    public int cellSoundId = -1, rollSoundId = -1, stopSoundId = -1, victorySoundId = -1;

    /// <summary>Off from the moment at which a level is won until the next one is played.</summary>
    public bool inputEnabled;

    readonly Touch touch = new();
    readonly BufferedDirection bufferedDirection = new();
    FieldSplat? maze;
    Routine? roll;
    DataLong? dataMoves;
    DataUnitsSplat? dataUnits;
    bool hasCelebrated;

    public CellSplat? CurrentCell { get; private set; }
    public SceneObject? Model { get; private set; }
    public bool IsRolling => roll is { IsRunning: true };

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

    /// <summary>Any movement counts, however small.</summary>
    public void CheckInput(float x, float y)
    {
        if (Directions.Of(new(x, y)) is { } direction) Move(direction);
    }

    /// <summary>Does nothing towards a wall, or while the ball rolls.</summary>
    public void Move(string direction)
    {
        if (IsRolling || maze.AliveOrNull()?.GetPath(CurrentCell, direction) is not [.., var last] path) return;
        modelRoot.LocalRotation = EulerAngles.LookRotation(Above(last) - Transform.Position);
        roll = StartRoutine(Roll(path));
    }

    /// <summary>Goes to that cell, without painting it or counting a move.</summary>
    public void Move(CellSplat target) => StartRoutine(Step(target));

    public void FinalMove(CellSplat target)
    {
        Transform.Position = Above(target);
        CurrentCell = target;
    }

    /// <summary>Once a level: one that is skipped in the middle of a roll asks twice.</summary>
    public void PlayEffectsCompete()
    {
        if (hasCelebrated) return;
        hasCelebrated = true;
        VibrationSystem?.Vibrate(VictoryPulse);
        Throw(victoryEffectId, Transform.Position);
        Sound(victorySoundId);
        animator?.Trigger("victory");
        maze?.Get<WetPaint>()?.SendWave(Transform.Position);
    }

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
        CheckInput(touch.Moved.X, touch.Moved.Y);
        if (!IsRolling && bufferedDirection.Take() is { } direction) Move(direction);
    }

    protected override void OnDestroyed() => dataUnits?.OnChangedCollection -= OnChangeUnits;

    /// <summary>On the main page it is as good as the button: it begins the level, and is its first roll.</summary>
    void WaitForSwipe()
    {
        bufferedDirection.Update(touch, isRolling: true);
        if (bufferedDirection.HasDirection) SendToUI(Message.ToGameMode);
    }

    /// <summary>What is left of a frame's way at one cell counts towards the next, or the ball would rest on each.</summary>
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

    /// <summary>Goes at most that way towards the cell. If it gets there, the rest of the way is left.</summary>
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

    /// <summary>Each cell that a roll paints sounds a note higher.</summary>
    void Splash(CellSplat cell, int note)
    {
        Throw(cellEffectId, cell.Transform.Position + Vector3.UnitY);
        if (cellSoundId != -1) Sounds?.Play(cellSoundId, note);
    }

    void Stop()
    {
        VibrationSystem?.Vibrate(StopPulse);
        Sound(stopSoundId);
        // From its true size: the last squash may not be over yet.
        Model?.Transform.TweenScale(null, Vector3.One, Vector3.One + squash, SquashTime, TweenMode.PingPong, cycles: 1);
        if (victoryEffectId != -1 && !inputEnabled) PlayEffectsCompete();
    }

    /// <summary>The effect's own particles take the level's paint; those of its children keep their colours.</summary>
    void Throw(int effectId, Vector3 from)
    {
        if (effectId != -1 && Effects?.Play(effectId, from, Quaternion.Identity)?.Object.Get<ParticleEmitter>() is { } paint) paint.Color = maze!.KeyMaterial.material.Color;
    }

    static void Sound(int id)
    {
        if (id != -1) Sounds?.Play(id);
    }
}
