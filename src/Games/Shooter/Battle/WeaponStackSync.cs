namespace Vrex;

/// <summary>
/// Keeps the battle stack in the same order as the weapons that the player's unit carries. Handles the number keys and the key
/// that drops a weapon. The mouse wheel and picking up are handled by <see cref="WeaponSwitcher"/>.
/// </summary>
public class WeaponStackSync : DescribedBehaviour, ISubscriber
{
    const float ThrowSpeed = 5, SecondsUntouchable = 1.5f;

    static readonly ButtonKey[] slotKeys = [ButtonKey.WeaponSlot0, ButtonKey.WeaponSlot1, ButtonKey.WeaponSlot2];

    readonly List<SceneObject> listed = [];

    /// <summary>Null for a vehicle.</summary>
    WeaponSwitcher? hands;

    SceneObject? InHand => (hands?.CurrentWeapon as Component)?.Object;

    public void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.Button when parameters.IsButton(ButtonKey.DropWeapon): ThrowAway(); break;
            case Message.Button when parameters is [ButtonKey key, ButtonMode.Down, ..]: hands?.SetCurrent(Array.IndexOf(slotKeys, key)); break;
            case Message.SetWeapon: hands?.SetCurrent(parameters.Int()); break;
            case Message.WeaponChase when InHand is { } drawn: Follow(drawn); break;
        }
    }

    protected override void OnFirstFrame()
    {
        hands = Get<WeaponSwitcher>();
        List(hands?.Weapons ?? []);
        if (InHand is { } drawn) Follow(drawn);
        else SendToUI(Message.WeaponDropped);
        ExtensionsBase.AddSubscriber(StaticType.Input, this);
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
    }

    static int IdOf(SceneObject weapon) => weapon.Get<IInventoryItem>()?.Id ?? EntitiesContainer.Nothing;

    /// <summary>Disables pick-up for a moment after a weapon was dropped. Otherwise its owner, still in range, would take it back.</summary>
    static IEnumerator<Wait> KeepUntouchable(PickUpBase thrown)
    {
        thrown.collider?.Enabled = false;
        yield return Wait.Seconds(SecondsUntouchable);
        if (thrown.IsAlive() && thrown.Transform.Parent == null) thrown.collider?.Enabled = true;
    }

    /// <summary>Makes the stack follow the drawn weapon. A weapon just picked up goes to the front, and may have replaced another.</summary>
    void Follow(SceneObject drawn)
    {
        if (listed.Contains(drawn))
        {
            SendToUI(Message.SetWeapon, listed.IndexOf(drawn));
            return;
        }
        BringToFront(drawn);
        List(hands!.Weapons.Skip(1));
        listed.Insert(0, drawn);
        ShooterServices.Stack?.AddToBattleStack(IdOf(drawn));
    }

    /// <summary>Drops the weapon in hand, unless it is the last. The stack removes its first element, so the weapon is moved there before.</summary>
    void ThrowAway()
    {
        if (hands is not { Weapons.Count: > 1 } || InHand is not { } weapon || Get<IHitPointsSystem>() is { IsDead: true }) return;
        BringToFront(weapon);
        List(hands.Weapons);
        hands.Drop(weapon);
        listed.RemoveAt(0);
        SendToUI(Message.WeaponDropped);
        hands.SetCurrent(0);
        weapon.Get<Body>()?.Velocity = (Transform.Forward + Vector3.UnitY / 2) * ThrowSpeed;
        if (weapon.Get<PickUpBase>() is { } thrown) thrown.StartRoutine(KeepUntouchable(thrown));
    }

    void BringToFront(SceneObject weapon)
    {
        hands!.Weapons.Remove(weapon);
        hands.Weapons.Insert(0, weapon);
    }

    void List(IEnumerable<SceneObject> weapons)
    {
        listed.Clear();
        listed.AddRange(weapons);
        ShooterServices.Stack?.StackBattle.Clear();
        ShooterServices.Stack?.StackBattle.AddRange(listed.Select(weapon => new StackItem(IdOf(weapon))));
    }
}
