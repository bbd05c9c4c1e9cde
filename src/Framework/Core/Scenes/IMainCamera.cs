namespace Vrex;

/// <summary>The camera that shows the game's world.</summary>
public interface IMainCamera : IStatic
{
    Camera? Camera { get; }
    Transform Transform { get; }
}
