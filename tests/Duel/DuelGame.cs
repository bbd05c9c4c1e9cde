namespace Duel.Tests;

/// <summary>The real front of the duel, kept in real files.</summary>
public sealed class DuelGame : RunningGame
{
    readonly (string, string)[] files;

    public DuelGame(params (string, string)[] files) : base("duel")
    {
        this.files = files;
        Start(Play.Begin);
    }

    public static DataWeapons Weapons => ExtensionsBase.GetDatas<DataWeapons>(ReferenceType.Weapons)!;

    protected override (string Path, string Text)[] Files => files;
}
