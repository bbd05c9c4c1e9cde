namespace Vrex;

/// <summary>Turns plain models into units that can be played.</summary>
public interface IUnitsLoader : IStatic
{
    /// <summary>The one that the player chose, and takes into battle.</summary>
    SceneObject? CurrentUnit { get; }

    /// <summary>Takes that unit and its camera away, for a battle that brings its own.</summary>
    void Dismiss();
    SceneObject? Create(int unitId, bool isMine, bool ai);
    Transform? GetRandomSpawn();
}

/// <summary>Passes the player's new unit on to the camera and to those who fill the level.</summary>
public interface IUnitsContainer : IStatic;

/// <summary>Who steers a unit.</summary>
public enum UnitControlType { None = 0, Local = 1, Remote = 2, AI = 3 }

/// <summary>What a ready-made unit is equipped as.</summary>
public enum ControllerType { Human = 0, Tank = 1, Car = 2 }
