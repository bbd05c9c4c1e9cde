namespace Vrex;

/// <summary>Names of the physics layers of units, and masks made of them. Which layers collide is set in "layers.json".</summary>
public static class UnitLayers
{
    public const string Player = "Player", Neutral = "Neutral", Unit = "Unit", Enemy = "Unit_Enemy", Ally = "Unit_Ally";

    /// <summary>Layer of the unit that the player on this computer controls, and layer of all other units in a match.</summary>
    public const string LocalPlayer = "LocalPlayer", RemotePlayer = "RemotePlayer";

    /// <summary>Layer of dead units, which no shot hits.</summary>
    public const string Dead = "ParallelWorld";

    /// <summary>Layer of loose parts, such as those of a destroyed tank. They collide only with the level.</summary>
    public const string Pieces = "Parallel";

    public const string PickUp = "PickUp";

    /// <summary>Layer of the sphere around the player's unit that a <see cref="Transparenter"/> looks for.</summary>
    public const string PlayerObstacle = "PlayerObstacle";

    static LayerMask? living, level;

    static UnitLayers() => Game.Resetting += () => living = level = null;

    /// <summary>Moves a unit and all its children to a layer. Pick-up triggers and player obstacles keep their layers, so that no shot hits them.</summary>
    public static void SetLayer(SceneObject unit, string layer)
    {
        if (unit.Layer != Layers.Named(PickUp) && unit.Layer != Layers.Named(PlayerObstacle)) unit.Layer = Layers.Named(layer);
        foreach (var child in unit.Transform.Children) SetLayer(child.Object, layer);
    }

    /// <summary>All layers on which living units can be. Layers that this game doesn't define are left out.</summary>
    public static LayerMask Living => living ??= Known(Player, Neutral, Unit, Enemy, Ally, LocalPlayer, RemotePlayer);

    /// <summary>The layers of floors, walls and props.</summary>
    public static LayerMask Level => level ??= Known("Default", "Ground", "Terrain", "Wall");

    /// <summary>All layers that stop a shot: the level and living units.</summary>
    public static LayerMask Shootable => Level | Living;

    static LayerMask Known(params string[] names) => LayerMask.Of([.. names.Where(Layers.Exists)]);
}
