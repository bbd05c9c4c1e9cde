namespace Vrex;

/// <summary>Turns the wish for a battle that names no map into a request to the scene service, which draws one.</summary>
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
