using ZuTools;

namespace Vrex;

/// <summary>
/// The hub of all windows. Every message that reaches it goes on to them as it is; those that ask for a page then
/// become one <see cref="Message.SetPage"/>, by which windows show and hide themselves.
/// </summary>
public class UIMain : StaticBehaviour, IUI
{
    public Canvas? canvas;
    public CanvasMonoHelper? monoHelper;

    /// <summary>Below it, other parts look objects up by path.</summary>
    public Transform? root;

    /// <summary>The effect that follows the pointer; -1 if there is none.</summary>
    public int trailEffect = -1;

    /// <summary>When the part on screen is swapped. A part is all windows and panels that lie in one folder.</summary>
    public UIInstantiateMode mode = UIInstantiateMode.PageChanging;

    public string pathToLoading = "UI/Parts/Loading";
    public string pathToBase = "UI/Parts/Base";
    public string pathToBattle = "UI/Parts/Battle";

    /// <summary>What stays once the player has reached the base page.</summary>
    public string pathToCommon = "UI/Parts/Common";

    Transform? trail;
    ZuResolutionParams? resParam;

    /// <summary>What has yet to become a page: a request made while one is announced waits until all windows have heard of that.</summary>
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
            HasJustPlayed = value is Page.GameMode or Page.Battle || (HasJustPlayed && field != Page.Base);
            HasJustLost = value is Page.Fail or Page.Respawn or Page.BattleContinue || (HasJustLost && value is not (Page.GameMode or Page.Battle));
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

    /// <summary>The first hub stays; the whole UI that came with another one goes again.</summary>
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
        // The pointer's position counts from the lower left corner.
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
            // Others may set the page too, on the way back from a cancelled one.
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
        Event(Message.SetPage, parameters);
    }

    static void LogRequest(Page page) => Log.Info($"Request page [{page.ToString().FormatString("color:magenta")}]");

    /// <summary>The request travels along as one parameter, so that windows do not take a page in it for the way back.</summary>
    void SetPage(Page page, object?[] request) => Announce(page, page, request);

    void OnLevelLoaded(object?[] parameters)
    {
        var isBattle = parameters.Get<bool>(0);
        Instantiate(isBattle ? pathToBattle : pathToBase);
        SetPage(isBattle ? Page.Battle : Page.Base, parameters);
    }

    /// <summary>A second page among the parameters is the one to which the window will lead back.</summary>
    void OnPageRequested(Page page, object?[] parameters)
    {
        var previous = CurrentPage;
        LogRequest(page);
        (ExtensionsBase.Instance(StaticType.CursorController) as ICursorController)?.EnableCursor(page != Page.Battle);
        Announce(page, parameters);
        if (mode == UIInstantiateMode.PageChanging) BringPart(page, previous);
    }

    /// <summary>Makes this part the one on screen; if it is there already, it stays as it is.</summary>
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

/// <summary>The hub of all windows and panels: it relays every message to them and says which page is shown.</summary>
public interface IUI : IStatic
{
    Transform Root { get; }
    Page CurrentPage { get; }

    /// <summary>On from the beginning of a round until the player leaves the base page to which it has led him.</summary>
    bool HasJustPlayed { get; }

    /// <summary>On from a lost round until the next one begins.</summary>
    bool HasJustLost { get; }

    /// <summary>How many pixels of the screen one unit of the layout takes.</summary>
    float K { get; }
    Transform Canvas { get; }

    /// <summary>The size for which the windows are laid out.</summary>
    Vector2 ReferencedResolution { get; }
    ZuResolutionParams ResolutionParameters { get; }
}

public static partial class ExtensionMethods
{
    /// <summary>Whether no window stands over the game's base page.</summary>
    public static bool IsOnBasePage(this IUI? hub) => hub?.CurrentPage is null or Page.None or Page.Base or Page.Main;
}

/// <summary>When the UI hub swaps the part that is on screen.</summary>
public enum UIInstantiateMode { None = 0, SceneLoading = 1, PageChanging = 2 }
