namespace Vrex;

/// <summary>Announces the player's new unit to the camera and the level, and opens the battle page.</summary>
public class UnitsContainer : StaticBehaviour, IUnitsContainer
{
    public override StaticType StaticType => StaticType.UnitsContainer;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.UnitInstantiated) return;
        Event(Message.HeroChase, parameters.Get<Transform>(0));
        SendToUI(Message.RequestPage, Page.Battle);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UnitsLoader, this);
}

/// <summary>Announces the player's new unit with <see cref="Message.HeroChase"/>.</summary>
public interface IUnitsContainer : IStatic;
