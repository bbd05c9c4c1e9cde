namespace Vrex;

/// <summary>Remembers the current and the last page, finds the page to return to on cancel, and turns key presses into messages for the UI.</summary>
public class GameStateHandler : StaticBehaviour, IGameStateHandler
{
    /// <summary>Pages to return to when a page is cancelled.</summary>
    public PageRelationship[] pageRelations = [];

    bool isBattle;

    public override StaticType StaticType => StaticType.GameStateHandler;

    public override string Description
    {
        get => "[GameStateHandler]";
        set { }
    }

    /// <summary>Whether the player is logging in. Set by callers; the service itself doesn't use it.</summary>
    public bool IsLogin { get; set; }
    public Page CurrentPage { get; set; }
    public Page LastPage { get; set; }

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.Button: OnButton(parameters.Get<ButtonKey>(0), parameters.Get<ButtonMode>(0)); break;
            case Message.Respawn when parameters.Get<bool>(0):
                Event(Message.LockCursor, true);
                Event(Message.Annoncement, "iSpawn".Translate());
                break;
            case Message.Exit: CloseGame(); break;
            case Message.SetPage: OnPage(parameters.Get<Page>(0)); break;
            case Message.ApplyWindowApply when parameters.Get<bool>(0): OnExitConfirmed(parameters.Get<Page>(0)); break;
        }
    }

    /// <summary>Leaves the match and ends the program.</summary>
    public void CloseGame()
    {
        Event(Message.Disconnect);
        Device.QuitRequested = true;
    }

    /// <summary>Returns from a cancelled page to the one before it, if <see cref="pageRelations"/> names one.</summary>
    public void SetPreviousPage(Page cancelled)
    {
        var way = Array.Find(pageRelations, relation => relation.currentPage == cancelled && IsOpen(relation));
        if (way is { previousPage: not Page.None }) Event(Message.SetPage, way.previousPage);
        else if (!isBattle) LastPage = CurrentPage;
    }

    protected override void OnFirstFrame()
    {
        if (ExtensionsBase.Instance(StaticType.UI) is { } ui) AddSubscriber(ui);
        ExtensionsBase.AddSubscriber(StaticType.Input, this);
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        Log.Info("[GameStateHandler] Inited", this);
    }

    /// <summary>
    /// Whether a way back may be taken now. In battle all battle relations count, elsewhere only the one to the page
    /// that the player came from.
    /// </summary>
    bool IsOpen(PageRelationship relation) =>
        relation.isBattleRelation == isBattle && (isBattle || relation.previousPage == LastPage)
        || relation.currentPage == LastPage;

    void OnButton(ButtonKey key, ButtonMode mode)
    {
        switch (key, mode)
        {
            case (ButtonKey.Cancel, ButtonMode.Down):
                Event(Message.CancelPage, CurrentPage);
                SetPreviousPage(CurrentPage);
                break;
            case (ButtonKey.LightItems, ButtonMode.Down): Event(Message.ShowDropedItem); break;
            case (ButtonKey.Tab, ButtonMode.Down) when CurrentPage == Page.Battle:
                Event(Message.Result, true, ResultContext.TabPressed);
                break;
            case (ButtonKey.Tab, ButtonMode.Up or ButtonMode.Lost):
                Event(Message.Result, false, ResultContext.TabPressed);
                Event(Message.LockCursor, true);
                break;
        }
    }

    void OnPage(Page page)
    {
        (LastPage, CurrentPage) = (CurrentPage, page);
        if (page is Page.Login or Page.ExitMenu or Page.ApplyExit) Event(Message.LockCursor, false);
        if (page == Page.Battle) Event(Message.LockCursor, true);
        if (page is Page.Base or Page.Battle) isBattle = page == Page.Battle;
    }

    void OnExitConfirmed(Page page)
    {
        if (page == Page.Base) Event(Message.Disconnect);
        if (page == Page.None) Event(Message.Exit, true);
    }
}

/// <summary>Remembers which page is shown and which was shown before.</summary>
public interface IGameStateHandler : IStatic
{
    bool IsLogin { get; set; }
    Page CurrentPage { get; set; }
    Page LastPage { get; set; }
}

/// <summary>Tells which page to return to when the player cancels a page.</summary>
public class PageRelationship
{
    /// <summary>Page that the player cancels.</summary>
    public Page currentPage;

    /// <summary>Page to return to. If None, the current page stays.</summary>
    public Page previousPage;

    /// <summary>Whether the relation is meant for pages opened during a battle.</summary>
    public bool isBattleRelation;
}
