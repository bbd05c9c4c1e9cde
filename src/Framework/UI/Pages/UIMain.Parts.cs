namespace Vrex;

public partial class UIMain
{
    /// <summary>When the part on screen is swapped. A part is all windows and panels that lie in one folder.</summary>
    public UIInstantiateMode mode = UIInstantiateMode.PageChanging;

    public string pathToLoading = "UI/Parts/Loading";
    public string pathToBase = "UI/Parts/Base";
    public string pathToBattle = "UI/Parts/Battle";

    /// <summary>What stays once the player has reached the base page.</summary>
    public string pathToCommon = "UI/Parts/Common";

    string currentPath = "";
    bool isCommonInstantiated;
    Instantiator? instantiator;

    string FirstPath =>
        pathToLoading != "" ? pathToLoading
        : ExtensionsBase.Instance(StaticType.SceneManager) is ISceneManager { InBattle: true } ? pathToBattle
        : pathToBase;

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
