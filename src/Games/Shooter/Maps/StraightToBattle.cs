namespace Vrex;

/// <summary>Developer tool that goes through the lobby into a battle without any clicks.</summary>
public class StraightToBattle : MonoBehaviourBase, ISubscriber
{
    /// <summary>Paths of the lobby and of the battle map.</summary>
    public string lobby = "scenes/lobby", map = "";

    public GameMode mode = GameMode.Squad;

    public string Description { get; set; } = "[StraightToBattle]";

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded) SceneNavigator.GoTo(lobby);
        if (message == Message.SignIn) StartRoutine(SetOut());
    }

    protected override void OnCreated() => Object.SurviveScenes();
    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    IEnumerator<Wait> SetOut()
    {
        yield return Wait.NextFrame;
        SendToUI(Message.ToBattle, mode, true, map);
        Object.Destroy();
    }
}
