namespace Vrex;

/// <summary>The steps of a tutorial, numbered as they stand.</summary>
public class ReferenceTutorialSteps : ReferenceLevels<ReferenceTutorialStep>, IDerived
{
    public override void Save(List<IReference> items)
    {
        base.Save(items);
        Derive();
    }

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        Derive();
    }

    public void Derive()
    {
        for (var i = 0; i < items.Count; i++) items[i].order = i;
    }

    protected override long LevelOf(ReferenceTutorialStep item) => item.Level;
}
