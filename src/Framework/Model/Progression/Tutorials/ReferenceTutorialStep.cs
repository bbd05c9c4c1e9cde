namespace Vrex;

/// <summary>One step of a tutorial: the item that it points at, and the message that ends it.</summary>
public class ReferenceTutorialStep : ReferenceBase
{
    /// <summary>Name of the object on the screen that the step points at.</summary>
    [Saved] public string item = "";

    /// <summary>Message that ends the step.</summary>
    [Saved] public Message message = Message.None;

    /// <summary>Only page on which the message counts; none for any page.</summary>
    public Page page;

    /// <summary>Page that the player can't leave by a click on a resource during this step. Otherwise he would have to find the way back.</summary>
    public Page keptPage;

    /// <summary>Target of the step: usually the number of messages that end it, in some steps a level or an amount instead.</summary>
    [Saved] public long count = 1;

    /// <summary>Size of the frame around the item, as a factor. At 0, the pointing hand is hidden, too.</summary>
    [Saved] public float scale = 1;

    /// <summary>In merge: whether a box is dropped first, if none is there.</summary>
    [Saved] public bool getCase;

    /// <summary>In merge: whether the player calls a ship home that fits another one.</summary>
    [Saved] public bool findUnit;

    /// <summary>In merge: whether the player finds a box and opens it.</summary>
    [Saved] public bool findBox;

    /// <summary>Index of the step at which the player continues after a restart, once this step is done. -1 for the next step.</summary>
    [Saved] public long stepToSave = -1;

    /// <summary>In merge: whether the player merges ships.</summary>
    [Saved] public bool merge;

    /// <summary>In merge: whether a character speaks.</summary>
    [Saved] public bool character;

    /// <summary>In merge: whether the player sends a ship to a lane.</summary>
    [Saved] public bool putIntoWay;

    /// <summary>In merge: whether the pointing hand is shown.</summary>
    [Saved] public bool showHand = true;

    /// <summary>Not used.</summary>
    [Saved] public bool quickTransition;

    /// <summary>Whether the step shows nothing and only waits for its message.</summary>
    public bool hiddenStep;

    public ReferenceTutorialStep() => type = ReferenceType.TutorialSteps;

    /// <summary>Index of the step, from 0.</summary>
    public long Level => Order;

    /// <summary>Index of the step at which the player continues after a restart, once this step is done.</summary>
    internal long ResumeStep => stepToSave == -1 ? Level + 1 : stepToSave;
}

/// <summary>Steps of a tutorial. Their order in the list determines their numbers.</summary>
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
