namespace Vrex;

/// <summary>Plays music by the name of the place it belongs to.</summary>
public interface IMusic : IStatic
{
    void Play(string placement);
}
