namespace Vrex;

/// <summary>Plays sounds by their number.</summary>
public interface ISounds : IStatic
{
    SceneObject Object { get; }

    /// <param name="parameters">
    /// A position, where the sound comes from; a number, how many steps it climbs; a source that shall play it; true, if
    /// the source is kept by whoever asked for it.
    /// </param>
    /// <returns>The source that plays it. Unless it is kept, it plays something else once the sound is over.</returns>
    SoundSource? Play(int id, params object?[] parameters);

    SoundClip? GetClip(int id);
}
