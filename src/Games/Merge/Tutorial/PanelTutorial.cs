namespace Vrex;

/// <summary>
/// Leads a newcomer through the game: in each step it points at what to do, or lets a guide speak, until the message
/// comes that ends the step.
/// </summary>
public partial class PanelTutorial : UIBase, ISubscriber
{
    const int GemsForBoost = 3, GoldToExchange = 10_000;

    public string tutorialId = "tutorials.main";

    /// <summary>Keeps the last step of the main tutorial that brought the player something, so that none does twice.</summary>
    public ReferenceGetter grants = new();

    DataTutorials? dataTutorials;
    DataTutorial? dataTutorial;
    DataSlots? dataSlots;
    PanelTrack? panelTrack;
    PanelSlots? panelSlots;

    /// <summary>What the player sees now. The record is ahead of it for a moment when a step has just ended.</summary>
    ReferenceTutorialStep? shownStep;
    Routine? updating;

    public string Description
    {
        get => $"[PanelTutorial] {Object.Name}";
        set => Object.Name = value;
    }

    /// <summary>Follows the tutorial with this id from now on, unless the player is through with it.</summary>
    public void ChangeTutorial(string id)
    {
        if (id == "") id = tutorialId;
        if (dataTutorials?.GetItem<DataTutorial>(id) is not { } tutorial) return;
        if (tutorial.IsCompleted)
        {
            Log.Info("---------------isComplete");
            return;
        }
        if (dataTutorial != null) dataTutorial.OnChangedItem -= OnUpdateTutorial;
        dataTutorials.CurrentTutorialID = id;
        dataTutorial = tutorial;
        tutorial.OnChangedItem += OnUpdateTutorial;
        Log.Info($"Tutorial {id}, step {tutorial.Step}");
        OnUpdateTutorial();
    }

    /// <summary>A frame later, when whatever ended the step is done.</summary>
    public void OnUpdateTutorial()
    {
        updating?.Stop();
        updating = StartRoutine(UpdateLater());
    }

    /// <summary>Shows the current step, if that is another one than before.</summary>
    public void UpdateTutorial()
    {
        var step = dataTutorial?.CurrentStep;
        if (step == shownStep) return;
        (shownStep, item, idle, missing) = (step, null, 0, 0);
        Point(null);
        characterPanel.Active = false;
        if (step == null) return;
        if (step.getCase && FindBox(isBonus: false) == null) CaseGenerator?.Generate();
        Grant(step);
        Analytics?.SendEvent("tutorial", new() { ["step"] = step.Id, ["step_number"] = step.order });
        Log.Info($"Step {step.Id}");
    }

    protected override void OnFirstFrame()
    {
        Point(null);
        characterPanel.Active = false;
        buttonChar.Clicked.Add(OnCharacterClick);
        ExtensionsBase.AddSubscriber(StaticType.RankSystem, this);
        dataTutorials = GetDatas<DataTutorials>(ReferenceType.Tutorials);
        StartRoutine(Begin());
    }

    protected override void OnDestroyed()
    {
        ExtensionsBase.RemoveSubscriber(StaticType.RankSystem, this);
        ExtensionsBase.RemoveSubscriber(StaticType.UI, this);
        if (dataTutorial != null) dataTutorial.OnChangedItem -= OnUpdateTutorial;
    }

    IEnumerator<Wait> Begin()
    {
        yield return Wait.NextFrame;
        Transform.SiblingIndex = int.MaxValue;
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        panelTrack = UI?.Root.Object.GetBelow<PanelTrack>();
        panelSlots = UI?.Root.Object.GetBelow<PanelSlots>();
        dataSlots = GetDatas<DataSlots>(ReferenceType.Slots);
        ChangeTutorial(dataTutorials?.CurrentTutorial is { IsCompleted: false } tutorial ? tutorial.ReferenceId : tutorialId);
    }

    IEnumerator<Wait> UpdateLater()
    {
        yield return Wait.NextFrame;
        UpdateTutorial();
    }

    /// <summary>Some steps show how to spend what the player may not have yet.</summary>
    void Grant(ReferenceTutorialStep step)
    {
        var gold = GetData<DataResource>(ReferenceType.Resources, "resources.gold");
        var forBoost = step.Id.Contains("buySpeedUp");
        var forExchange = step.Id.Contains("exchange") && gold?.Value < GoldToExchange;
        if (!(forBoost || forExchange) || grants.GetData<DataLong>() is not { } granted || granted.Value >= step.order) return;
        granted.Set(step.order);
        if (forExchange) gold?.Increment(GoldToExchange);
        else GetData<DataResource>(ReferenceType.Resources, "resources.gems")?.Increment(GemsForBoost);
    }
}
