namespace Vrex;

/// <summary>Leads from scene to scene: from the login into the lobby, from there into a battle, and back to the lobby that was left.</summary>
public class SceneNavigator : MonoBehaviourBase, ISubscriber
{
    /// <summary>The scene in which the player arrives; later the lobby in which he was last.</summary>
    public string lobby = "scenes/lobby";

    public string Description { get; set; } = "[Travel]";

    /// <summary>Asks for that scene.</summary>
    public static void GoTo(string scene) => SendToUI(Message.LoadLevelRequest, scene);

    public void Reaction(Message message, object?[] parameters)
    {
        if (ShooterServices.Scenes is not { CurrentMap: { } here } scenes) return;
        switch (message)
        {
            case Message.RequestPage when parameters.Get<Page>(0) == Page.Base && here.MapType == MapType.Loading:
            case Message.Disconnect or Message.ToHangar when here.IsBattle:
                GoTo(lobby);
                break;
            case Message.ToBattle: SetOut(parameters); break;
            case Message.LoadLevelRequest when scenes.GetMapsByType(MapType.Hangar).Exists(map => map.Path == parameters.Str()): DismissLoader(); break;
            case Message.LevelLoaded when here.MapType == MapType.Hangar: lobby = here.Path; break;
        }
    }

    protected override void OnCreated() => Object.SurviveScenes();
    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    /// <summary>A map's entry comes from the scene service, which is loading it by then; a name alone is a button's wish.</summary>
    static void SetOut(object?[] parameters)
    {
        if (!parameters.ContainsType<IMapEntity>())
        {
            if (parameters.Str() is { Length: > 0 } wanted) GoTo(wanted);
        }
        else if (UI is { CurrentPage: not Page.Loading } hub) hub.Reaction(Message.RequestPage, [Page.Loading]);
    }

    /// <summary>Each lobby brings a loader of its own, and only one may live at a time.</summary>
    static void DismissLoader() => (ExtensionsBase.Instance(StaticType.UnitsLoader) as Component)?.Object.Destroy();
}
