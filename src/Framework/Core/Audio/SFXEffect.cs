namespace Vrex;

/// <summary>A sound or piece of music, with the number by which the games play it.</summary>
public class SFXEffect : Resource
{
    const string Folder = "sound/";

    public SoundMixer mixer;

    /// <summary>Shortest time between two plays, in seconds. Earlier requests are ignored.</summary>
    public float time;

    SoundClip? clip;

    /// <summary>The loaded clip. Null if the file is missing.</summary>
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
