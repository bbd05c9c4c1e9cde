using Vrex.CONSOLE;

namespace Vrex;

/// <summary>Tells an animator the class of the weapon that a message names.</summary>
public class AnimatorSwitcher : DescribedBehaviour, ISubscriber
{
    /// <summary>The message that names a weapon. None switches the component off.</summary>
    public Message Message { get; set; } = Message.None;
    public Animator? animator;

    /// <summary>Name of the animator parameter for the weapon class.</summary>
    public string weaponParameter = "WeaponClass";

    Routine? wait;

    public override string Description => Object.Name;

    public void Init(Message message, string weaponParameter)
    {
        Message = message;
        this.weaponParameter = weaponParameter;
        animator = Object.GetBelow<Animator>();
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message || message == Message.None) return;
        var weaponClass = parameters.Get<ModelWeapon>(0)?.WeaponClass ?? parameters.Get<WeaponClass>(0);
        if (weaponClass == WeaponClass.None) return;
        Object.Active = true;
        wait?.Stop();
        wait = StartRoutine(SetWhenReady(weaponClass));
    }

    protected override void OnEnabled() => ExtensionsBase.AddSubscriber(StaticType.Entities, this);
    protected override void OnDisabled() => ExtensionsBase.RemoveSubscriber(StaticType.Entities, this);

    IEnumerator<Wait> SetWhenReady(WeaponClass weaponClass)
    {
        yield return Wait.Until(() => animator is { IsOn: true });
        ColoredDebug.Log($"{Transform.Parent.GetName()} set WeaponClass: {weaponClass}", Object, RichColor.Lightblue);
        animator?.Set(weaponParameter, (int)weaponClass);
    }
}
