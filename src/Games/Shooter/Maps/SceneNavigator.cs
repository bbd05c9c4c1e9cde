namespace Vrex;

/// <summary>Requests the scene changes: from the login to the lobby, from there into a battle, and back to the last lobby.</summary>
public class SceneNavigator : MonoBehaviourBase, ISubscriber
{
    /// <summary>Path of the lobby to return to. At first the lobby after the login, later the one that the player visited last.</summary>
    public string lobby = "scenes/lobby";

    public string Description { get; set; } = "[Travel]";

    /// <summary>Requests a scene by its path.</summary>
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

    /// <summary>
    /// Starts the way into a battle. A message with a map comes from the scene manager, which is loading it already. A message
    /// with only a name comes from a button, and requests that scene.
    /// </summary>
    static void SetOut(object?[] parameters)
    {
        if (!parameters.ContainsType<IMapEntity>())
        {
            if (parameters.Str() is { Length: > 0 } wanted) GoTo(wanted);
        }
        else if (UI?.CurrentPage != Page.Loading) SendToUI(Message.RequestPage, Page.Loading);
    }

    /// <summary>Lets the units loader go with the scene before a lobby. Each lobby has a loader of its own, and only one may exist at a time.</summary>
    static void DismissLoader() => (ExtensionsBase.Instance(StaticType.UnitsLoader) as Component)?.Object.EndWithScene();
}
