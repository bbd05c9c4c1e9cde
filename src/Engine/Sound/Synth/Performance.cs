using System.Numerics;

namespace Engine.Synth;

/// <summary>Plays a score in pieces of any size, as they are wanted; one that loops goes on for ever, without a seam.</summary>
sealed class Performance
{
    /// <summary>All is worked out in blocks of this size, however much is read at once, so that the result is always the same.</summary>
    public const int Block = 256;

    readonly Score score;
    readonly Stand[] stands;
    readonly Room room;
    readonly Vector2[] sound = new Vector2[Block], sent = new Vector2[Block];
    int read = Block, next, time;

    public Performance(Score score)
    {
        this.score = score;
        stands = [.. score.Players.Select(player => new Stand(player))];
        room = new Room(score.Room.Seconds, score.Room.Bright);
    }

    public void Read(Span<Vector2> frames)
    {
        while (!frames.IsEmpty)
        {
            if (read == Block) Play();
            var count = Math.Min(Block - read, frames.Length);
            sound.AsSpan(read, count).CopyTo(frames);
            frames = frames[count..];
            read += count;
        }
    }

    void Play()
    {
        Array.Clear(sound);
        Array.Clear(sent);
        for (; next < score.Cues.Count && score.Cues[next].Frame < time + Block; next++)
            stands[score.Cues[next].Player].Start(score.Cues[next], score.Cues[next].Frame - time);
        foreach (var stand in stands) stand.AddTo(sound, sent);
        room.AddTo(sound, sent);
        time += Block;
        read = 0;
        if (time == score.Loop) (time, next) = (0, 0);
    }
}
