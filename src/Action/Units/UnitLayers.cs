namespace Vrex;

/// <summary>The layers that the kit knows by name. Which of them meet stands in "layers.json".</summary>
public static class UnitLayers
{
    public const string
        Player = "Player", Neutral = "Neutral", Unit = "Unit", Enemy = "Unit_Enemy", Ally = "Unit_Ally",
        LocalPlayer = "LocalPlayer", RemotePlayer = "RemotePlayer",
        Dead = "ParallelWorld", Pieces = "Parallel", PickUp = "PickUp", PlayerObstacle = "PlayerObstacle";

    static LayerMask? living, level;

    static UnitLayers() => Game.Resetting += () => living = level = null;

    /// <summary>The unit and all below it, except what is there for no shot to see: a weapon's reach, the camera's ball.</summary>
    public static void SetLayer(SceneObject unit, string layer)
    {
        if (unit.Layer != Layers.Named(PickUp) && unit.Layer != Layers.Named(PlayerObstacle)) unit.Layer = Layers.Named(layer);
        foreach (var child in unit.Transform.Children) SetLayer(child.Object, layer);
    }

    /// <summary>All on which a living unit can lie, as far as this game has them.</summary>
    public static LayerMask Living => living ??= Known(Player, Neutral, Unit, Enemy, Ally, LocalPlayer, RemotePlayer);

    /// <summary>Floors, walls and props.</summary>
    public static LayerMask Level => level ??= Known("Default", "Ground", "Terrain", "Wall");

    /// <summary>All that stops a shot.</summary>
    public static LayerMask Shootable => Level | Living;

    static LayerMask Known(params string[] names) => LayerMask.Of([.. names.Where(Layers.Exists)]);
}
