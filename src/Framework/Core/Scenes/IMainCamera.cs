namespace Vrex;

/// <summary>The camera that shows the game's world. Nobody keeps it: another may take its place.</summary>
public interface IMainCamera : IStatic
{
    ICameraEffecter? Effecter => null;
    Camera? Camera { get; }

    /// <summary>The rig, whose heading is "forward" for the player's unit.</summary>
    Transform Transform { get; }

    /// <summary>The point of the world that the player aims at, in games in which one aims.</summary>
    Vector3 PointFromCamera => Vector3.Zero;

    /// <summary>What it follows from now on, if it follows anything.</summary>
    void SetTarget(Transform? target) { }
}

/// <summary>The scope of a camera.</summary>
public interface ICameraEffecter : ISubscriber
{
    bool InZoom { get; }
    Clamper ZoomFOV { get; }
}
