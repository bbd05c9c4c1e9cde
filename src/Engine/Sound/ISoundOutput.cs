namespace Engine;

/// <summary>Makes the mixer heard: it reads from it as fast as the sound is played, on a thread of its own.</summary>
public interface ISoundOutput : IDisposable
{
    /// <summary>False if this machine has nothing to play sound with.</summary>
    bool Start(Mixer mixer);
}
