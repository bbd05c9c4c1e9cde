namespace Vrex;

/// <summary>Camera that shows the game world. Do not keep a reference: another camera may replace it.</summary>
public interface IMainCamera : IStatic
{
    /// <summary>The camera's scope, for games in which the player can zoom in. Otherwise null.</summary>
    ICameraEffecter? Effecter => null;
    Camera? Camera { get; }

    /// <summary>Transform of the camera rig. Its direction is "forward" for the player's unit.</summary>
    Transform Transform { get; }

    /// <summary>Point in the world that the player aims at. Zero in games without aiming.</summary>
    Vector3 PointFromCamera => Vector3.Zero;

    /// <summary>Makes the camera follow an object. Null stops following.</summary>
    void SetTarget(Transform? target) { }
}

/// <summary>Scope of a camera: narrows the field of view to zoom in.</summary>
public interface ICameraEffecter : ISubscriber
{
    /// <summary>Whether the player looks through the scope.</summary>
    bool InZoom { get; }

    /// <summary>Field of view in degrees. The value applies while zooming, the upper limit otherwise.</summary>
    Clamper ZoomFOV { get; }
}
