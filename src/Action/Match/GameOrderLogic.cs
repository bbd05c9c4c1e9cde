namespace Vrex;

/// <summary>Asks the scene service for a random map when the player starts a battle without choosing one.</summary>
public class GameOrderLogic : StaticBehaviour
{
    public override StaticType StaticType => StaticType.GameOrderLogic;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ToBattle && parameters.Str().IsNullOrEmpty()) Event(Message.LoadLevelRequest);
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        if (ActionServices.SceneManager is { } scenes) AddSubscriber(scenes);
    }
}
