/*
 * Reacts to the creation of a room by spawning units on the bots' team through the connector, each
 * with a random weapon, and giving each an AI that searches for enemies.
 */
using Vrex.BOTS;

namespace Vrex.CRESTMOLL;

/// <summary>Adds bots with random weapons to each new match.</summary>
public class AIDispatcherCrestmoll : AIDispatcherBase
{
    const int BotsTeam = 1;
    const float SearchTime = 0.01f;

    /// <summary>Number of bots that each new match gets.</summary>
    public int maxBotsCount = 5;

    public override StaticType StaticType => StaticType.StaticPattern;

    /// <summary>
    /// Cached once found; while the lookup yields null, the next access tries again.
    /// </summary>
    DataWeapons? Weapons => field ??= ExtensionsBase.GetDatas<DataWeapons>(ReferenceType.Weapons);

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.CreateRoom || ExtensionsBase.Instance(StaticType.Connector) is not IConnector connector) return;
        // A round without a weapon or a spawned unit is skipped, not retried, so fewer than
        // maxBotsCount bots may appear.
        for (var i = 0; i < maxBotsCount; i++)
            if (Weapons?.Random is { } weapon && connector.SpawnWithTeam(BotsTeam, weapon.Id) is { } unit) MakeBot(unit);
    }

    static void MakeBot(SceneObject unit)
    {
        unit.GetOrAdd<ColliderInfo>().Init();
        var brain = new AICrestmoll(unit);
        unit.Get<IUnitController>()?.AI = brain;
        brain.AddAction(AIStatus.Calmness, ActionsFactory.CreateSearch(enemy: true, SearchTime, brain));
        Log.Info("Create Search", unit);
        unit.Get<NetObjectsDisabler>()?.Init();
        brain.Main = true;
    }
}
