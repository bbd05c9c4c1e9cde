namespace Vrex;

/// <summary>For a developer's scene: takes the player's way through the lobby into one battle, without a click.</summary>
public class StraightToBattle : MonoBehaviourBase, ISubscriber
{
    /// <summary>The scenes on the way.</summary>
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
