namespace Vrex;

public partial class PanelTutorial
{
    /// <summary>The player first sees what was in the box.</summary>
    const float TimeToLook = 1.1f;
    const float TimeToNotice = 0.3f;
    const string Final = "tutorials.final";

    static readonly Dictionary<Page, string> tutorialsOfPages = new()
    {
        [Page.Roulette] = "tutorials.roulette",
        [Page.Tournament] = "tutorials.tournament",
        [Page.BoostShop] = "tutorials.timeWarps",
        [Page.Quests] = "tutorials.quests",
    };

    /// <summary>What the step waits for has come on another page, and counts when the player is back.</summary>
    bool isWaitingForMain;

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

    /// <summary>The second half of a double click on something else must not cut the guide short.</summary>
    public void OnCharacterClick()
    {
        if (Clock.Time < speechBegin + TimeToNotice) return;
        ExtensionsBase.Reaction(StaticType.UI, Message.NextItem);
        if (dataTutorial?.CurrentStep is not { character: true }) characterPanel.Active = false;
    }

    void Count(ReferenceTutorialStep step, object?[] parameters)
    {
        switch (step.message)
        {
            case Message.WindowClosed:
                var page = parameters.Get<Page>(0);
                Log.Info($"Message WindowClosed {page}");
                if (step.page == Page.None || step.page == page) dataTutorial!.IncrementAmount();
                break;
            case Message.MergeUnit:
                if (parameters.Get<long>(0) >= step.count) dataTutorial!.IncrementStep();
                break;
            case Message.OpenBox: DelayedAction(TimeToLook, CountBox); break;
            case Message.RandomBonusSpawn when !IsHome(UI?.CurrentPage): isWaitingForMain = true; break;
            // The count of a speech may be the rank at which it is held.
            case Message.NextItem when step.character: dataTutorial!.IncrementStep(); break;
            default: dataTutorial!.IncrementAmount(); break;
        }
    }

    /// <summary>Who opens two boxes at once may have ended the steps for both before the second counts.</summary>
    void CountBox()
    {
        if (dataTutorial?.CurrentStep?.message == Message.OpenBox) dataTutorial.IncrementAmount();
    }

    /// <summary>Some pages are explained at the first visit, and one rank brings a speech too.</summary>
    DataTutorial? SideTutorial(Message message, object?[] parameters) => message switch
    {
        Message.SetPage when tutorialsOfPages.TryGetValue(parameters.Get<Page>(0), out var id) => Unfinished(id),
        Message.RankUp when Unfinished(Final) is { } final && parameters.Get<IRank>(0)?.Level == final.CurrentStep?.count => final,
        _ => null,
    };

    DataTutorial? Unfinished(string id) => dataTutorials?.GetItem<DataTutorial>(id) is { IsCompleted: false } tutorial ? tutorial : null;
}
