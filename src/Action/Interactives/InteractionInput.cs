namespace Vrex;

/// <summary>Uses the highlighted object when the player presses <see cref="ButtonKey.Use"/> and is alive.</summary>
public class InteractionInput : DescribedBehaviour, ISubscriber
{
    public void Reaction(Message message, object?[] parameters)
    {
        // Subscribes only now, since the scene may have brought an input service of its own.
        if (message == Message.SetCurrentInteract) ExtensionsBase.AddSubscriber(StaticType.Input, this);
        else if (message == Message.Button && parameters.IsButton(ButtonKey.Use)) Use();
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.InteractiveContainer, this);

    static void Use()
    {
        if (ActionServices.GameManager?.Current.AliveOrNull()?.Transform.Object is not { } unit || unit.Get<IHitPointsSystem>() is { IsDead: true }) return;
        ActionServices.InteractiveContainer?.Current?.Use(unit.Get<INetPlayer>()?.PlayerID ?? 0);
    }
}
