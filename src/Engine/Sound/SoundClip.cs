namespace Engine;

/// <summary>Something that can be played: a sound effect, a piece of music or a recording.</summary>
public abstract class SoundClip(string name)
{
    static SoundClip() => Resources.Register([".jsonc", ".wav"], SoundFile.Read);

    public string Name => name;

    /// <summary>Returns the clip for a step, such as the level of a merged item. Some sound effects get higher with each step; other clips stay the same.</summary>
    public virtual SoundClip AtStep(int step) => this;

    /// <summary>Starts a new reading of the clip. Each voice needs its own.</summary>
    internal abstract ISoundStream Open();

    public override string ToString() => name;
}
