namespace Vrex;

/// <summary>
/// Keeps the battle's stack in step with what the player's unit carries, in the same order. It hears the number keys
/// and the key that throws a weapon away; wheel and picking up are the switcher's own.
/// </summary>
public class WeaponStackSync : DescribedBehaviour, ISubscriber
{
    const float ThrowSpeed = 5, SecondsUntouchable = 1.5f;

    static readonly ButtonKey[] slotKeys = [ButtonKey.WeaponSlot0, ButtonKey.WeaponSlot1, ButtonKey.WeaponSlot2];

    readonly List<SceneObject> listed = [];

    /// <summary>A vehicle has none.</summary>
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

    /// <summary>Or its owner, who stands within its reach, would have it back at once.</summary>
    static IEnumerator<Wait> KeepUntouchable(PickUpBase thrown)
    {
        thrown.collider?.Enabled = false;
        yield return Wait.Seconds(SecondsUntouchable);
        if (thrown.IsAlive() && thrown.Transform.Parent == null) thrown.collider?.Enabled = true;
    }

    /// <summary>One that was picked up goes to the front, and may have pushed another out.</summary>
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

    /// <summary>Nobody parts with his last weapon. The stack drops its first element, so the one in hand goes there.</summary>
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
