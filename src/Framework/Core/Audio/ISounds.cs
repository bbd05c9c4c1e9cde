namespace Vrex;

/// <summary>Plays sounds by their number.</summary>
public interface ISounds : IStatic
{
    SceneObject Object { get; }

    void Play(int id, params object?[] parameters);
}
