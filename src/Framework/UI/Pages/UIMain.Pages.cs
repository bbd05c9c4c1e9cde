namespace Vrex;

public partial class UIMain
{
    public override void Reaction(Message message, object?[] parameters)
    {
        // Others may set the page too, on the way back from a cancelled one.
        if (message == Message.SetPage) CurrentPage = parameters.Get<Page>(0);
        Event(message, parameters);
        switch (message)
        {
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
        CurrentPage = page;
        Event(Message.SetPage, page);
    }

    /// <summary>The request travels along as one parameter, so that windows do not take a page in it for the way back.</summary>
    void SetPage(Page page, object?[] request)
    {
        CurrentPage = page;
        Event(Message.SetPage, page, request);
    }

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
        CurrentPage = page;
        Log.Info($"Request page [{page.ToString().FormatString("color:magenta")}]");
        (ExtensionsBase.Instance(StaticType.CursorController) as ICursorController)?.EnableCursor(page != Page.Battle);
        Event(Message.SetPage, parameters);
        if (mode == UIInstantiateMode.PageChanging) BringPart(page, previous);
    }
}
