namespace Duel.Tests;

/// <summary>The real front of the duel, kept in real files.</summary>
public sealed class DuelGame : RunningGame
{
    public DuelGame(params (string, string)[] files) : base("duel", files)
    {
        Start(Play.Begin);
    }

    public static DataWeapons Weapons => ExtensionsBase.GetDatas<DataWeapons>(ReferenceType.Weapons)!;
}
