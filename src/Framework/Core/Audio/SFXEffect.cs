namespace Vrex;

/// <summary>A sound or a piece of music with the number by which the games ask for it.</summary>
public class SFXEffect : Resource
{
    const string Folder = "sound/";

    public SoundMixer mixer;

    /// <summary>Asked for again within so many seconds, it is not played.</summary>
    public float time;

    SoundClip? clip;

    public SoundClip? Clip
    {
        get
        {
            clip ??= Resources.Load<SoundClip>(Folder + Path);
            if (clip == null) Log.Warning($"Clip {Path} did not found!");
            return clip;
        }
    }
}
