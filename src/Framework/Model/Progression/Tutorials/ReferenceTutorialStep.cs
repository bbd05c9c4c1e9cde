namespace Vrex;

/// <summary>One step of a tutorial: what it points at, and which message, heard how often, ends it.</summary>
public class ReferenceTutorialStep : ReferenceBase
{
    /// <summary>The name of the object on screen.</summary>
    [Saved] public string item = "";

    [Saved] public Message message = Message.None;

    /// <summary>The only page on which the message counts; without one it counts everywhere.</summary>
    public Page page;
    [Saved] public long count = 1;

    /// <summary>The size of the pointing hand.</summary>
    [Saved] public float scale = 1;

    // What the panel shows or does in this step.
    [Saved] public bool getCase, findUnit, findBox;

    /// <summary>Where the player goes on after a restart once this step is done; -1 for the next step.</summary>
    [Saved] public long stepToSave = -1;

    // What else it shows or does.
    [Saved] public bool merge, character, putIntoWay, showHand = true, quickTransition;
    public bool hiddenStep;

    public ReferenceTutorialStep() => type = ReferenceType.TutorialSteps;

    /// <summary>The number of the step, from 0.</summary>
    public long Level => Order;

    /// <summary>The step at which a restart goes on when this one is done.</summary>
    internal long ResumeStep => stepToSave == -1 ? Level + 1 : stepToSave;
}

/// <summary>The steps of a tutorial, numbered as they stand.</summary>
public class ReferenceTutorialSteps : ReferenceLevels<ReferenceTutorialStep>, ILoadListener
{
    public override void Save(List<IReference> items)
    {
        base.Save(items);
        OnLoaded();
    }

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        OnLoaded();
    }

    public void OnLoaded()
    {
        for (var i = 0; i < items.Count; i++) items[i].Order = i;
    }

    protected override long LevelOf(ReferenceTutorialStep item) => item.Level;
}
