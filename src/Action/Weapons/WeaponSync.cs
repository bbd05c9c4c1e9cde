namespace Vrex;

/// <summary>Shows the weapon of a unit that another participant simulates, and plays the effects of its shots. It hits nothing.</summary>
public class WeaponSync : SenderBehaviour, IWeaponSync
{
    public WeaponPoint? weaponPoint;

    int currentWeapon = -1;

    /// <summary>Plays the effect and the sound of a shot.</summary>
    public void Attack()
    {
        Event(Message.EffectRequest, EffectTarget.Shot);
        Event(Message.SoundRequest, EffectTarget.Shot);
    }

    /// <summary>Shows the weapon with this catalogue id in place of the former one.</summary>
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
    /// <summary>Plays the effect and the sound of a shot.</summary>
    void Attack();

    /// <summary>Shows the weapon with this id in the hands of the unit.</summary>
    void SetWeaponId(int id);
}
