using ZuTools;

namespace Vrex;

/// <summary>
/// The UI hub, a message bus between all windows and panels. It relays every message to its subscribers. Messages that ask for a page
/// also become one <see cref="Message.SetPage"/>, on which windows show or hide themselves.
/// </summary>
public class UIMain : StaticBehaviour, IUI
{
    public Canvas? canvas;

    /// <summary>Provides the size for which the windows are laid out. If null, the screen's size is used.</summary>
    public CanvasMonoHelper? monoHelper;

    /// <summary>Parent of the user interface. Other classes look up objects below it by path. If null, the hub's own transform is used.</summary>
    public Transform? root;

    /// <summary>Id of the effect that follows the pointer while it is pressed; -1 for none.</summary>
    public int trailEffect = -1;

    /// <summary>
    /// Whether a press anywhere on the base page begins a round. That page then pauses without the focus like a round, so that the click
    /// that returns to the game begins none.
    /// </summary>
    public bool beginsRoundOnBasePage;

    /// <summary>What triggers a swap of the part on screen. A part is the set of windows and panels in one content folder.</summary>
    public UIInstantiateMode mode = UIInstantiateMode.PageChanging;

    /// <summary>Content path of the part that is shown while the game loads. If empty, the game starts with another part.</summary>
    public string pathToLoading = "UI/Parts/Loading";

    /// <summary>Content path of the part with the base page.</summary>
    public string pathToBase = "UI/Parts/Base";

    /// <summary>Content path of the part that is shown during a battle.</summary>
    public string pathToBattle = "UI/Parts/Battle";

    /// <summary>Part that is added when the base page first appears, and then stays.</summary>
    public string pathToCommon = "UI/Parts/Common";

    Transform? trail;
    ZuResolutionParams? resParam;

    /// <summary>
    /// Messages that may still change the page. A request made while a page is being announced waits until every window
    /// has heard the announcement.
    /// </summary>
    readonly Queue<(Message Message, object?[] Parameters)> waiting = [];

    string currentPath = "";
    bool isCommonInstantiated;
    Instantiator? instantiator;

    public override StaticType StaticType => StaticType.UI;

    public Page CurrentPage
    {
        get;
        private set
        {
            var isRound = value is Page.GameMode or Page.Battle;
            var isDefeat = value is Page.Fail or Page.Respawn or Page.BattleContinue;
            HasJustPlayed = isRound || (HasJustPlayed && field != Page.Base);
            HasJustLost = isDefeat || (HasJustLost && !isRound);
            // After a defeat, the player can continue the round only for some seconds. A notice belongs to the round that it interrupts.
            var isNotice = value is Page.BattleInfo or Page.Congratulation or Page.TimeInformer;
            Clock.PausesWithoutFocus = isRound || isDefeat || (isNotice && Clock.PausesWithoutFocus) || (beginsRoundOnBasePage && value == Page.Base);
            field = value;
        }
    }

    public bool HasJustPlayed { get; private set; }
    public bool HasJustLost { get; private set; }
    public Transform Root => root ?? Transform;
    public float K => canvas?.ScaleFactor ?? 1;
    public Transform Canvas => canvas?.Transform ?? Transform;
    public Vector2 ReferencedResolution => monoHelper?.ReferenceResolution ?? Display.Size;
    public ZuResolutionParams ResolutionParameters => resParam ??= new(Display.Size, ReferencedResolution, canvas?.Match ?? 0);

    static Page LastPage => (ExtensionsBase.Instance(StaticType.GameStateHandler) as IGameStateHandler)?.LastPage ?? Page.Base;

    string FirstPath =>
        pathToLoading != "" ? pathToLoading
        : ISceneManager.IsBattleRunning ? pathToBattle
        : pathToBase;

    /// <summary>Registers the hub. If one exists already, the whole user interface that came with the second hub is destroyed.</summary>
    protected override void OnCreated()
    {
        var top = Transform;
        while (top.Parent != null) top = top.Parent;
        if (ExtensionsBase.Exists(StaticType.UI))
        {
            top.Object.Active = false;
            top.Object.Destroy();
            return;
        }
        SaveInstance();
        top.Object.SurviveScenes();
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.SceneManager, this);
        Instantiate(FirstPath);
        if (trailEffect != -1) PrepareTrail();
    }

    protected override void OnFrame()
    {
        if (!trail.IsAlive()) return;
        trail.Object.Active = InputState.IsPressed;
        trail.Offset = InputState.Pointer / K;
    }

    protected override void OnDestroyed() => DeleteInstance();

    void PrepareTrail()
    {
        trail = Effects?.Play(trailEffect, Root.Position, Quaternion.Identity);
        if (trail == null) return;
        trail.SetParent(Root, stay: false);
        trail.LocalScale = Vector3.One;
        // The pointer's position is measured from the lower left corner.
        trail.AnchorMin = trail.AnchorMax = Vector2.Zero;
        trail.Object.Active = false;
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.SetPage) Event(message, parameters);
        waiting.Enqueue((message, parameters));
        if (waiting.Count > 1) return;
        for (; waiting.TryPeek(out var next); waiting.Dequeue())
            try { Follow(next.Message, next.Parameters); }
            catch (Exception error) { Log.Error(error, this); }
    }

    void Follow(Message message, object?[] parameters)
    {
        switch (message)
        {
            // Some senders set the page directly, such as GameStateHandler when the player cancels a page.
            case Message.SetPage: Announce(parameters.Get<Page>(0), parameters); break;
            case Message.SignIn: SetPage(Page.Base); break;
            case Message.LevelLoaded when mode == UIInstantiateMode.SceneLoading: OnLevelLoaded(parameters); break;
            case Message.ToShop: SetPage(Page.Shop); break;
            case Message.ToGameMode: SetPage(Page.GameMode); break;
            case Message.ToSettings: SetPage(Page.Settings); break;
            case Message.OptionCancel or Message.OptionOk: SetPage(LastPage == Page.ExitMenu ? Page.ExitMenu : Page.Base); break;
            case Message.ExitMenu: SetPage(Page.ExitMenu); break;
            case Message.ExitMenuReturn: SetPage(Page.Battle); break;
            case Message.ApplyExitWindow:
                Event(Message.ApplyExitWindowData, parameters.Get<string>(0), parameters.Get<Page>(0));
                SetPage(Page.ApplyExit, parameters);
                break;
            case Message.ApplyWindowCancel: SetPage(LastPage); break;
            case Message.ToEquipment: SetPage(Page.Equipment); break;
            case Message.RequestPage: OnPageRequested(parameters.Get<Page>(0), parameters); break;
        }
    }

    void SetPage(Page page)
    {
        LogRequest(page);
        Announce(page, page);
    }

    void Announce(Page page, params object?[] parameters)
    {
        CurrentPage = page;
        Display.KeepPicture();
        Event(Message.SetPage, parameters);
    }

    static void LogRequest(Page page) => Log.Info($"Request page [{page.ToString().FormatString("color:magenta")}]");

    /// <summary>Passes the request on as a single parameter. Otherwise a window would read a page inside it as the one to return to.</summary>
    void SetPage(Page page, object?[] request) => Announce(page, page, request);

    void OnLevelLoaded(object?[] parameters)
    {
        var isBattle = parameters.Get<bool>(0);
        Instantiate(isBattle ? pathToBattle : pathToBase);
        SetPage(isBattle ? Page.Battle : Page.Base, parameters);
    }

    /// <summary>Opens the requested page. A second page in the parameters is the one that the window leads back to.</summary>
    void OnPageRequested(Page page, object?[] parameters)
    {
        var previous = CurrentPage;
        LogRequest(page);
        (ExtensionsBase.Instance(StaticType.CursorController) as ICursorController)?.EnableCursor(page != Page.Battle);
        Announce(page, parameters);
        if (mode == UIInstantiateMode.PageChanging) BringPart(page, previous);
    }

    /// <summary>Replaces the part on screen with the one at this path. Does nothing if that part is shown already.</summary>
    public void Instantiate(string path)
    {
        if (path == currentPath) return;
        Log.Info($"{Object.Name} Instantiate: {path}");
        currentPath = path;
        instantiator?.DestroyAll();
        instantiator = Instantiator.Create(Object, path);
        instantiator.AddSubscriber(this);
    }

    void BringPart(Page page, Page previous)
    {
        switch (page)
        {
            case Page.Base:
                Instantiate(pathToBase);
                BringCommonPart();
                EventsQueue?.SendFromQueue(previous);
                break;
            case Page.Battle: Instantiate(pathToBattle); break;
            case Page.LoadingScreen: Instantiate(pathToLoading); break;
        }
    }

    void BringCommonPart()
    {
        if (isCommonInstantiated) return;
        isCommonInstantiated = true;
        Instantiator.Create(Object, pathToCommon);
    }
}

/// <summary>The hub between all windows and panels. It relays every message to them and says which page is shown.</summary>
public interface IUI : IStatic
{
    /// <summary>Parent of all objects of the user interface.</summary>
    Transform Root { get; }
    Page CurrentPage { get; }

    /// <summary>Whether the player has just come from a round. True from the start of a round until the player leaves the base page that follows.</summary>
    bool HasJustPlayed { get; }

    /// <summary>Whether the last round was lost. True from the defeat until the next round begins.</summary>
    bool HasJustLost { get; }

    /// <summary>Scale of the canvas: screen pixels for each unit of the layout.</summary>
    float K { get; }
    Transform Canvas { get; }

    /// <summary>Size for which the windows are laid out, in canvas units.</summary>
    Vector2 ReferencedResolution { get; }

    /// <summary>Compares the screen with the one for which the windows are laid out.</summary>
    ZuResolutionParams ResolutionParameters { get; }
}

public static partial class ExtensionMethods
{
    /// <summary>Whether the game's base page is shown, with no other page over it. Also true if there is no hub.</summary>
    public static bool IsOnBasePage(this IUI? hub) => hub?.CurrentPage is null or Page.None or Page.Base or Page.Main;
}

/// <summary>When the UI hub swaps the part that is on screen.</summary>
public enum UIInstantiateMode { None = 0, SceneLoading = 1, PageChanging = 2 }
