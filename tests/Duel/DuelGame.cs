namespace Duel.Tests;

/// <summary>Runs the duel with its real content and save files.</summary>
public sealed class DuelGame : RunningGame
{
    public DuelGame(params (string, string)[] files) : base("duel", files)
    {
        Start(Play.Begin);
    }

    public static DataWeapons Weapons => ExtensionsBase.GetDatas<DataWeapons>(ReferenceType.Weapons)!;
}
