namespace Vrex;

/// <summary>Shows a weapon of the catalogue at its point, and lets it flash and sound on request. It hits nothing.</summary>
public class WeaponSync : SenderBehaviour, IWeaponSync
{
    public WeaponPoint? weaponPoint;

    int currentWeapon = -1;

    public void Attack()
    {
        Event(Message.EffectRequest, EffectTarget.Shot);
        Event(Message.SoundRequest, EffectTarget.Shot);
    }

    /// <summary>The effects and sounds of the former model go with that.</summary>
    public void SetWeaponId(int id)
    {
        if (id == currentWeapon) return;
        if (weaponPoint == null) Log.Error($"{Object.Name} has not point for weapon!", this);
        else if (ActionServices.Entities?.GetWeaponByID(id) is { } entity) Show(id, weaponPoint.InstantiateModel(entity));
        else Log.Error($"Entity id '{id}' was not found!", this);
    }

    public void Reaction(Message message, object?[] parameters) { }

    void Show(int id, IModel? model)
    {
        currentWeapon = id;
        AddSubscriber(Object.GetBelow<IIKController>());
        Event(Message.ModelInstantiated, [model]);
        AddSubscriber(model?.Transform.Object.GetBelow<IEffectSettings>());
        AddSubscriber(model?.Transform.Object.GetBelow<ISoundSettings>());
    }
}

/// <summary>Shows the weapon and the shots of a unit that another participant simulates.</summary>
public interface IWeaponSync : ISubscriber
{
    void Attack();
    void SetWeaponId(int id);
}
