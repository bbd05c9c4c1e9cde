namespace Vrex;

/// <summary>One step of a tutorial: what it points at, and which message, heard how often, ends it.</summary>
public class ReferenceTutorialStep : ReferenceBase
{
    /// <summary>The name of the object on screen.</summary>
    public string item = "";

    public Message message = Message.None;

    /// <summary>The only page on which the message counts; without one it counts everywhere.</summary>
    public Page page;
    public long count = 1;

    /// <summary>The size of the pointing hand.</summary>
    public float scale = 1;
    public bool showHand = true;

    /// <summary>Where the player goes on after a restart once this step is done; -1 for the next step.</summary>
    public long stepToSave = -1;

    // What the panel shows or does in this step.
    public bool character, merge, putIntoWay, getCase, findUnit, findBox, quickTransition, hiddenStep;

    public ReferenceTutorialStep() => type = ReferenceType.TutorialSteps;

    /// <summary>The number of the step, from 0.</summary>
    public long Level => order;

    /// <summary>The step at which a restart goes on when this one is done.</summary>
    internal long Resume => stepToSave == -1 ? Level + 1 : stepToSave;

    public override Dictionary<string, object?> Serialize() => new(base.Serialize())
    {
        ["item"] = item,
        ["message"] = (long)message,
        ["count"] = count,
        ["scale"] = scale,
        ["getCase"] = getCase,
        ["findUnit"] = findUnit,
        ["findBox"] = findBox,
        ["stepToSave"] = stepToSave,
        ["merge"] = merge,
        ["character"] = character,
        ["putIntoWay"] = putIntoWay,
        ["showHand"] = showHand,
        ["quickTransition"] = quickTransition,
    };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        item = dictionary.Extract<string>("item") ?? "";
        message = (Message)dictionary.Extract<long>("message");
        count = dictionary.Extract<long>("count");
        scale = dictionary.ExtractFloat("scale");
        getCase = dictionary.Extract<bool>("getCase");
        findUnit = dictionary.Extract<bool>("findUnit");
        findBox = dictionary.Extract<bool>("findBox");
        stepToSave = dictionary.Extract<long>("stepToSave");
        merge = dictionary.Extract<bool>("merge");
        character = dictionary.Extract<bool>("character");
        putIntoWay = dictionary.Extract<bool>("putIntoWay");
        showHand = dictionary.Extract<bool>("showHand");
        quickTransition = dictionary.Extract<bool>("quickTransition");
    }
}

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
