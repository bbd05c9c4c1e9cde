using System.Globalization;

namespace Vrex;

/// <summary>Plays all motions together with the routines of each frame, in the order in which they came.</summary>
static class Motions
{
    static readonly List<Motion> playing = [];
    static readonly Dictionary<string, Motion> named = [];
    static readonly Predicate<Motion> isDone = motion => motion.HasEnded || motion.IsStep;
    static Routine? player;
    static long lastNumber;

    static Motions() => Game.Resetting += Reset;

    public static float TimeScale { get; set; } = 1;

    /// <summary>It moves in the next frame at the earliest.</summary>
    public static void Play(Motion motion)
    {
        motion.WaitForNextFrame();
        playing.Add(motion);
        if (!player.IsAlive()) player = Routines.Start(PlayAll());
    }

    /// <summary>Plays the motion and gives the id that leads to it until it has ended. No id comes twice.</summary>
    public static string PlayNamed(Motion motion, string name = "")
    {
        var id = name + "#" + (++lastNumber).ToString(CultureInfo.InvariantCulture);
        PlayAs(id, motion);
        return id;
    }

    /// <summary>Another motion of that id makes room.</summary>
    public static void PlayAs(string id, Motion motion)
    {
        if (Find(id) is { } other) End(other);
        motion.Id = id;
        named[id] = motion;
        Play(motion);
    }

    public static Motion? Find(string? id) => id == null ? null : named.GetValueOrDefault(id);

    /// <summary>Whether a motion that will call this listener is still playing.</summary>
    public static bool WillCall(Action listener) =>
        playing.Exists(motion => !motion.HasEnded && (motion.RoundEnded == listener || motion.Completed == listener));

    public static void End(Motion motion)
    {
        motion.End();
        Forget(motion);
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

    static void Advance(Motion motion)
    {
        if (isDone(motion) || motion.IsNew) return;
        if (motion.IsLost)
        {
            End(motion);
            return;
        }
        try
        {
            motion.GoTo(motion.Time + Clock.ScreenDelta * TimeScale * motion.TimeScale);
            if (motion.IsOver) End(motion);
        }
        catch (Exception error)
        {
            Log.Error(error, motion.Target);
            End(motion);
        }
    }

    static void Forget(Motion motion)
    {
        if (motion.Id != null) named.Remove(motion.Id);
        if (motion is not MotionSequence sequence) return;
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
