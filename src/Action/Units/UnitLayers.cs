namespace Vrex;

/// <summary>The layers that the kit knows by name. Which of them meet stands in "layers.json".</summary>
public static class UnitLayers
{
    public const string
        Player = "Player", Neutral = "Neutral", Unit = "Unit", Enemy = "Unit_Enemy", Ally = "Unit_Ally",
        LocalPlayer = "LocalPlayer", RemotePlayer = "RemotePlayer",
        Dead = "ParallelWorld", Pieces = "Parallel", PickUp = "PickUp", PlayerObstacle = "PlayerObstacle";

    static LayerSet? living;

    static UnitLayers() => Game.Resetting += () => living = null;

    /// <summary>All on which a living unit can lie, as far as this game has them.</summary>
    public static LayerSet Living =>
        living ??= LayerSet.Of([.. new[] { Player, Neutral, Unit, Enemy, Ally, LocalPlayer, RemotePlayer }.Where(Layers.Exists)]);
}
