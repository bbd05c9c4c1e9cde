using System.Globalization;

namespace Vrex;

/// <summary>Plays all tweens in each frame, in the order in which they were started.</summary>
static class TweenRunner
{
    static readonly List<TweenInstance> playing = [];
    static readonly Dictionary<string, TweenInstance> named = [];
    static readonly Predicate<TweenInstance> isDone = tweenInstance => tweenInstance.IsStopped || tweenInstance.IsInSequence;
    static Routine? player;
    static long lastNumber;

    static TweenRunner() => Game.Resetting += Reset;

    /// <summary>Speed of all tweens; 1 is normal.</summary>
    public static float TimeScale { get; set; } = 1;

    /// <summary>Starts a tween. It moves from the next frame on.</summary>
    public static void Play(TweenInstance tweenInstance)
    {
        tweenInstance.WaitForNextFrame();
        playing.Add(tweenInstance);
        if (!player.IsAlive()) player = RoutineScheduler.Start(PlayAll());
    }

    /// <summary>Starts a tween and returns a new unique id, valid until the tween ends.</summary>
    public static string PlayNamed(TweenInstance tweenInstance, string name = "")
    {
        var id = name + "#" + (++lastNumber).ToString(CultureInfo.InvariantCulture);
        PlayAs(id, tweenInstance);
        return id;
    }

    /// <summary>Starts a tween under this id. A tween that has the id already is stopped.</summary>
    public static void PlayAs(string id, TweenInstance tweenInstance)
    {
        if (Find(id) is { } other) Stop(other);
        tweenInstance.Id = id;
        named[id] = tweenInstance;
        Play(tweenInstance);
    }

    public static TweenInstance? Find(string? id) => id == null ? null : named.GetValueOrDefault(id);

    /// <summary>Whether a tween that calls this action at its end, or at the end of a round, is still playing.</summary>
    public static bool WillCall(Action listener) =>
        playing.Exists(tweenInstance => !tweenInstance.IsStopped && (tweenInstance.LoopCompleted == listener || tweenInstance.Completed == listener));

    public static void Stop(TweenInstance tweenInstance)
    {
        tweenInstance.Stop();
        Forget(tweenInstance);
    }

    static IEnumerator<Wait> PlayAll()
    {
        while (playing.Count > 0)
        {
            yield return Wait.NextFrame;
            for (int i = 0, count = playing.Count; i < count; i++) Advance(playing[i]);
            playing.RemoveAll(isDone);
        }
    }

    static void Advance(TweenInstance tweenInstance)
    {
        if (isDone(tweenInstance) || tweenInstance.IsNew) return;
        if (tweenInstance.IsTargetDestroyed)
        {
            Stop(tweenInstance);
            return;
        }
        try
        {
            tweenInstance.Seek(tweenInstance.Time + Clock.UiDelta * TimeScale * tweenInstance.TimeScale);
            if (tweenInstance.IsComplete) Stop(tweenInstance);
        }
        catch (Exception error)
        {
            Log.Error(error, tweenInstance.Target);
            Stop(tweenInstance);
        }
    }

    static void Forget(TweenInstance tweenInstance)
    {
        if (tweenInstance.Id != null) named.Remove(tweenInstance.Id);
        if (tweenInstance is not TweenSequence sequence) return;
        foreach (var step in sequence.Steps) Forget(step);
    }

    static void Reset()
    {
        playing.Clear();
        named.Clear();
        player = null;
        TimeScale = 1;
    }
}
