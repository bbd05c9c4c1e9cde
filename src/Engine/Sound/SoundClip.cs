namespace Engine;

/// <summary>Something that can be played: a sound effect, a piece of music or a recording.</summary>
public abstract class SoundClip(string name)
{
    static SoundClip() => Resources.Register([".jsonc", ".wav"], SoundFile.Read);

    public string Name => name;

    /// <summary>The same sound so many steps up its scale. Only sounds that climb differ from step to step.</summary>
    public virtual SoundClip AtStep(int step) => this;

    /// <summary>Each voice reads the clip in its own time.</summary>
    internal abstract ISoundStream Open();

    public override string ToString() => name;
}
