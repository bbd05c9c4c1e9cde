using System.Numerics;

namespace Engine.Synth;

/// <summary>Generates the sound of a score as it is read, in parts of any size. A looping score repeats endlessly without a gap.</summary>
sealed class Sequencer
{
    /// <summary>Number of stereo samples generated at once. Always the same, so that the result doesn't depend on how much is read at a time.</summary>
    public const int Block = 256;

    readonly Score score;
    readonly InstrumentTrack[] instrumentTracks;
    readonly Reverb reverb;
    readonly Vector2[] sound = new Vector2[Block], sent = new Vector2[Block];
    int read = Block, next, time;

    public Sequencer(Score score)
    {
        this.score = score;
        instrumentTracks = [.. score.Tracks.Select(scoreTrack => new InstrumentTrack(scoreTrack))];
        reverb = new Reverb(score.Reverb.Seconds, score.Reverb.Bright);
    }

    /// <summary>Fills the span with the next stereo samples.</summary>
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

    /// <summary>Generates the next block.</summary>
    void Play()
    {
        Array.Clear(sound);
        Array.Clear(sent);
        for (; next < score.NoteEvents.Count && score.NoteEvents[next].Frame < time + Block; next++)
            instrumentTracks[score.NoteEvents[next].Track].Start(score.NoteEvents[next], score.NoteEvents[next].Frame - time);
        foreach (var instrumentTrack in instrumentTracks) instrumentTrack.AddTo(sound, sent);
        reverb.AddTo(sound, sent);
        time += Block;
        read = 0;
        if (time == score.Loop) (time, next) = (0, 0);
    }
}
