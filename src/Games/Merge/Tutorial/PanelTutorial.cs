namespace Vrex;

/// <summary>
/// Tutorial of the harbour. In each step, the <see cref="TutorialHand"/> shows the player's next move or a <see cref="TutorialGuide"/>
/// speaks, until a certain message ends the step.
/// </summary>
public partial class PanelTutorial : UIBase, ISubscriber
{
    /// <summary>Gems and gold that some steps give to the player.</summary>
    const int GemsToSpend = 3, GoldToExchange = 10_000;

    /// <summary>Seconds in which the player sees the content of an opened crate before the tutorial goes on.</summary>
    const float TimeToLook = 1.1f;

    /// <summary>Shortest time in seconds between two clicks on a speech.</summary>
    const float TimeToNotice = 0.3f;
    const string Final = "tutorials.final";

    /// <summary>Scale of a speech over the sea of a wide window. Beside a window's card there is less space.</summary>
    const float SpeechAtSea = 1.4f;

    static readonly Dictionary<Page, string> tutorialsOfPages = new()
    {
        [Page.Roulette] = "tutorials.roulette",
        [Page.Tournament] = "tutorials.tournament",
        [Page.BoostShop] = "tutorials.timeWarps",
        [Page.Quests] = "tutorials.quests",
    };

    public string tutorialId = "tutorials.main";

    /// <summary>Saved number of the last tutorial step that gave the player something, so that a restart doesn't give it again.</summary>
    public ReferenceGetter grants = new();

    /// <summary>The frame around an object, and the hand that shows the move.</summary>
    public Transform image = null!, hand = null!;

    /// <summary>Distance between the frame and the object, in pixels.</summary>
    public float margin = 12;

    /// <summary>Panel with the speaking guide. It is scaled from its lower left corner.</summary>
    public SceneObject characterPanel = null!;

    /// <summary>Strip at the lower edge of an upright window, on which the speaking guide stands. Null if she needs no room of her own.</summary>
    public Transform? strip;
    public Label text = null!;

    /// <summary>Invisible button that continues the speech.</summary>
    public Button buttonChar = null!;

    /// <summary>The two guides. Only one of them speaks in each step.</summary>
    public TutorialGuide character1 = null!, character2 = null!;

    /// <summary>Id of the effect shown each time the pointing hand repeats its movement.</summary>
    public int effectTutorialAttention = 1;

    DataTutorials? dataTutorials;
    DataTutorial? dataTutorial;
    DataSlots? dataSlots;
    PanelTrack? panelTrack;
    PanelSlots? panelSlots;
    TutorialHand tutorialHand = null!;
    GuideInset guideInset = null!;

    /// <summary>The step on screen. For a moment after the end of a step, it is older than the saved step.</summary>
    ReferenceTutorialStep? shownStep;
    Routine? updating;

    /// <summary>Whether the awaited message came while another page was open. It then counts when the player returns.</summary>
    bool isWaitingForMain;

    /// <summary>Time until which the hand rests after a crate was opened, in seconds.</summary>
    double lookEnd;

    double speechBegin;

    /// <summary>Switches to a tutorial, unless the player has completed it.</summary>
    /// <param name="id">Id of the tutorial. Empty for the main tutorial.</param>
    public void ChangeTutorial(string id)
    {
        if (id == "") id = tutorialId;
        if (dataTutorials?.GetItem<DataTutorial>(id) is not { } tutorial) return;
        if (tutorial.IsCompleted)
        {
            Log.Info("---------------isComplete");
            return;
        }
        dataTutorial?.OnChangedItem -= OnUpdateTutorial;
        dataTutorials.CurrentTutorialID = id;
        dataTutorial = tutorial;
        tutorial.OnChangedItem += OnUpdateTutorial;
        Log.Info($"Tutorial {id}, step {tutorial.Step}");
        OnUpdateTutorial();
    }

    /// <summary>Updates the tutorial in the next frame, after everything else has reacted to the end of the step.</summary>
    public void OnUpdateTutorial()
    {
        // The hand and the guide only appear in the frame after that.
        Display.KeepPicture();
        updating?.Stop();
        updating = StartRoutine(UpdateLater());
    }

    /// <summary>Shows the current step if it has changed.</summary>
    public void UpdateTutorial()
    {
        var step = dataTutorial?.CurrentStep;
        if (step == shownStep) return;
        shownStep = step;
        item = null;
        idle = 0;
        missing = 0;
        Point(null);
        characterPanel.Active = false;
        if (step == null) return;
        if (step.getCase && FindBox(isBonus: false) == null) CaseGenerator?.Generate();
        Grant(step);
        Analytics?.SendEvent("tutorial", new() { ["step"] = step.Id, ["step_number"] = step.Order });
        Log.Info($"Step {step.Id}");
    }

    protected override void OnFirstFrame()
    {
        tutorialHand = new(image, hand, margin, effectTutorialAttention);
        guideInset = new(strip);
        Point(null);
        characterPanel.Active = false;
        buttonChar.Clicked.Add(OnCharacterClick);
        ExtensionsBase.AddSubscriber(StaticType.RankSystem, this);
        dataTutorials = GetDatas<DataTutorials>(ReferenceType.Tutorials);
        StartRoutine(Begin());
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

    /// <summary>Gives the player gold or gems for steps that show how to spend them.</summary>
    void Grant(ReferenceTutorialStep step)
    {
        var gold = GetData<DataResource>(ReferenceType.Resources, "resources.gold");
        var forGems = step.Id.Contains("buySpeedUp") || step.Id.Contains("buyCrates");
        var forExchange = step.Id.Contains("exchange") && gold?.Value < GoldToExchange;
        if (!(forGems || forExchange) || grants.GetData<DataLong>() is not { } granted || granted.Value >= step.Order) return;
        granted.Set(step.Order);
        if (forExchange) gold?.Increment(GoldToExchange);
        else GetData<DataResource>(ReferenceType.Resources, "resources.gems")?.Increment(GemsToSpend);
    }

    static bool IsHome(Page? page) => page is Page.Base or Page.Main;

    public void Reaction(Message message, object?[] parameters)
    {
        if (dataTutorial is not { IsCompleted: false } && Unfinished(tutorialId) is { } main) ChangeTutorial(main.ReferenceId);
        if (SideTutorial(message, parameters) is { } side && side != dataTutorial) ChangeTutorial(side.ReferenceId);
        if (dataTutorial?.CurrentStep is not { } step) return;
        if (message == Message.SetPage && isWaitingForMain && step.message == Message.RandomBonusSpawn && IsHome(parameters.Get<Page>(0)))
        {
            isWaitingForMain = false;
            dataTutorial.IncrementAmount();
        }
        else if (message == step.message) Count(step, parameters);
    }

    /// <summary>
    /// Reacts to a click on the speech. The first click completes the sentence, the next one continues. A click too soon after another is
    /// ignored, so a double click doesn't skip a text.
    /// </summary>
    public void OnCharacterClick()
    {
        if (Clock.Time < speechBegin + TimeToNotice) return;
        if (character1.Finish() || character2.Finish())
        {
            speechBegin = Clock.Time;
            return;
        }
        SendToUI(Message.NextItem);
        if (dataTutorial?.CurrentStep is not { character: true }) characterPanel.Active = false;
    }

    void Count(ReferenceTutorialStep step, object?[] parameters)
    {
        if (step.page != Page.None && step.message != Message.WindowClosed && step.page != UI?.CurrentPage) return;
        switch (step.message)
        {
            case Message.ItemShopBuy when BuysShip(step) == (parameters.Get<ReferenceType>(0) == ReferenceType.PermatentBonuses): break;
            case Message.WindowClosed:
                var page = parameters.Get<Page>(0);
                Log.Info($"Message WindowClosed {page}");
                if (step.page == Page.None || step.page == page) dataTutorial!.IncrementAmount();
                break;
            case Message.MergeUnit:
                if (parameters.Get<long>(0) >= step.count) dataTutorial!.IncrementStep();
                break;
            case Message.OpenBox:
                lookEnd = Clock.Time + TimeToLook;
                DelayedAction(TimeToLook, CountBox);
                break;
            case Message.RandomBonusSpawn when !IsHome(UI?.CurrentPage): isWaitingForMain = true; break;
            // For speeches, the count of the step may be a rank, so the whole step ends at once.
            case Message.NextItem when step.character: dataTutorial!.IncrementStep(); break;
            default: dataTutorial!.IncrementAmount(); break;
        }
    }

    /// <summary>Counts an opened crate, unless another one has already ended the step.</summary>
    void CountBox()
    {
        if (dataTutorial?.CurrentStep?.message == Message.OpenBox) dataTutorial.IncrementAmount();
    }

    /// <summary>Returns a side tutorial that starts now, or null. Some pages are explained at the first visit, and one rank brings a speech.</summary>
    DataTutorial? SideTutorial(Message message, object?[] parameters) => message switch
    {
        Message.SetPage when tutorialsOfPages.TryGetValue(parameters.Get<Page>(0), out var id) => Unfinished(id),
        Message.RankUp when Unfinished(Final) is { } final && parameters.Get<IRank>(0)?.Level == final.CurrentStep?.count => final,
        _ => null,
    };

    DataTutorial? Unfinished(string id) => dataTutorials?.GetItem<DataTutorial>(id) is { IsCompleted: false } tutorial ? tutorial : null;

    protected override void OnFrame()
    {
        ShowGuidance();
        guideInset.Update(OpenWindow?.Transform, characterPanel.Active, explainsPage: IsAside);
    }

    /// <summary>Lets the hand follow its object once everything has moved. A window that opens grows quickly.</summary>
    protected override void OnBeforeDrawing() => tutorialHand.Update(shownStep?.scale ?? 1);

    /// <summary>Shows what the step needs now: the guide's speech, the player's next move, or the way out of a window.</summary>
    void ShowGuidance()
    {
        if (shownStep is not { hiddenStep: false } step || step != dataTutorial?.CurrentStep) return;
        if (HasLeftPage) Hush();
        else if (IsDone(step)) dataTutorial.IncrementStep();
        else if (step.character && (characterPanel.Active || !step.putIntoWay || IsSeaAtItsBest)) Speak(step);
        else Point(FindLead(step) is { } found && IsSeen(found.From) ? found : CloseWindow());
        if (tutorialHand.Hint != null) idle = 0;
    }

    /// <summary>Whether the guide explains something beside the harbour's tutorial. Everything that the player sees can then be pressed.</summary>
    bool IsAside => dataTutorial != null && dataTutorial.ReferenceId != tutorialId;

    /// <summary>Whether the player has left the page that is being explained.</summary>
    bool HasLeftPage => tutorialsOfPages.ContainsValue(dataTutorial!.ReferenceId) && tutorialsOfPages.GetValueOrDefault(UI?.CurrentPage ?? Page.None) != dataTutorial.ReferenceId;

    /// <summary>Interrupts a side tutorial until the next visit to its page and returns to the main tutorial.</summary>
    void Hush()
    {
        Point(null);
        EndSpeech();
        if (Unfinished(tutorialId) is { } main) ChangeTutorial(main.ReferenceId);
    }

    /// <summary>Hides the guide because the player has left the page. Outside the harbour's tutorial, a sentence that was complete is not repeated.</summary>
    void EndSpeech()
    {
        if (IsAside && characterPanel.Active && !character1.Finish() && !character2.Finish()) dataTutorial!.IncrementStep();
        characterPanel.Active = false;
    }

    static bool IsSeen(Transform thing) => thing.Object.ActiveInScene && IsPageOn(thing);

    /// <summary>Whether the window of an object is open. Objects outside windows are on every page.</summary>
    static bool IsPageOn(Transform thing) =>
        thing.Object.GetAbove<Window>() is not { } window || UI is { } hub && window.pages.Contains(hub.CurrentPage);

    void Speak(ReferenceTutorialStep step)
    {
        var place = FindItem(step);
        var isHeard = place != null && IsSeen(place);
        if (isHeard) Point(step.item == "" || place!.Object.Get<Window>() != null ? null : new(place));
        else Point(IsAside ? null : CloseWindow());
        ScaleSpeech();
        if (!isHeard) EndSpeech();
        if (characterPanel.Active == isHeard) return;
        characterPanel.Active = true;
        speechBegin = Clock.Time;
        characterPanel.Get<Widget>()?.CatchesPointer = !IsAside;
        var second = step.Order == (long)TutorialStep.Otter;
        (character1.Object.Active, character2.Object.Active) = (!second, second);
        (second ? character2 : character1).Say(text, step.Id.Translate());
    }

    void ScaleSpeech() => characterPanel.Transform.Zoom = Display.IsWide && IsHome(UI?.CurrentPage) ? SpeechAtSea : 1;

    /// <summary>Shows a move, or none. A hint that leads back to the step's own object always shows the hand.</summary>
    void Point(TutorialHint? found) =>
        tutorialHand.Point(found, hasHand: found?.From != item || shownStep is { showHand: true, character: false, scale: > 0 });
}
