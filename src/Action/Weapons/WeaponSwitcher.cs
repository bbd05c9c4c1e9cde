namespace Vrex;

/// <summary>Holds the weapons of a unit, one of them in hand. The player switches between them with the mouse wheel.</summary>
public class WeaponSwitcher : MonoBehaviourBase, IWeaponSwitcher
{
    const string Mount = "WeaponContainer";
    const float LeastWheel = 0.05f;

    /// <summary>Parent of the carried weapons. By default the child object named "WeaponContainer".</summary>
    public Transform? weaponPoint;

    readonly List<WeaponBehavior> sidearms = [];
    SceneObject? inHand;

    /// <summary>Weapons that can be drawn, in the order in which they were taken.</summary>
    public List<SceneObject> Weapons { get; } = [];

    /// <summary>Hidden weapons that are used with keys of their own, without being drawn.</summary>
    public IReadOnlyList<WeaponBehavior> Sidearms => sidearms;

    public IWeaponBehaviour? CurrentWeapon { get; set; }
    public Transform WeaponPoint => weaponPoint ??= Transform.FindRecursively(Mount) ?? Transform;
    public IUnitController? UnitController => field ??= Get<IUnitController>();
    public IInventory? Inventory => field ??= Get<IInventory>();
    public string Description { get => Object.Name; set => Object.Name = value; }

    /// <summary>Whether the player on this computer controls the unit.</summary>
    public bool IsMine
    {
        get
        {
            if (UnitController == null) Log.Error($"Unit Controller is NULL! {Object.Name}", this);
            return UnitController is { IsMine: true };
        }
    }

    /// <summary>Takes a weapon in hand, unless the inventory refuses it. A sidearm is added without being drawn.</summary>
    /// <param name="dropCurrent">Whether the weapon in hand makes room if its slot is full.</param>
    /// <returns>Whether the weapon was taken.</returns>
    public bool GetWeapon(SceneObject weapon, bool dropCurrent)
    {
        if (weapon.Get<WeaponBehavior>() is { IsSidearm: true } sidearm) return Hang(sidearm);
        if (!Weapons.Contains(weapon))
        {
            if (!Stow(weapon, dropCurrent)) return false;
            Weapons.Add(weapon);
        }
        Take(weapon);
        SetCurrent(weapon);
        return true;
    }

    /// <summary>Draws this weapon and hides the one in hand.</summary>
    public void SetCurrent(SceneObject weapon)
    {
        if (inHand != weapon) inHand.AliveOrNull()?.Active = false;
        inHand = weapon;
        weapon.Active = true;
        // A bonus goes to the first weapon that it finds on a unit, which must not be a sidearm.
        weapon.Transform.SiblingIndex = 0;
        var behaviour = MakeReady(weapon);
        CurrentWeapon = behaviour;
        if (behaviour.WeaponData?.AnimatorController is { } animationSet) Object.GetBelow<Animator>()?.Animations = animationSet;
        if (weapon.Get<IModel>() is { } model) Object.GetBelow<IIKController>()?.Reaction(Message.ModelInstantiated, [model]);
        if (Listen(behaviour)) SendToUI(Message.WeaponChase, behaviour);
    }

    /// <summary>Draws the weapon at this index of <see cref="Weapons"/>, if there is one.</summary>
    public void SetCurrent(int nextWeapon)
    {
        if (Weapons.ElementAtOrDefault(nextWeapon) is { } next && next != inHand) SetCurrent(next);
    }

    /// <summary>Drops the weapon where it is. No other weapon is drawn instead.</summary>
    public void Drop(SceneObject weapon)
    {
        if (weapon.Get<IInventoryItem>() is { } item) Get<Inventory>()?.DropItem(item);
        Forget(weapon);
    }

    /// <summary>Destroys all weapons that can be drawn. Sidearms stay.</summary>
    public void Disarm()
    {
        Get<Inventory>()?.ClearSlot(ItemShopType.ItemPrimary);
        foreach (var weapon in Weapons.ToArray())
        {
            Forget(weapon);
            weapon.Active = false;
            weapon.Destroy();
        }
    }

    /// <summary>Removes a weapon that was destroyed while the unit carried it.</summary>
    public void RemoveDestroyed(WeaponBehavior weapon)
    {
        Weapons.Remove(weapon.Object);
        sidearms.Remove(weapon);
        EmptyHand(of: weapon.Object);
    }

    /// <summary>Draws the previous weapon if the wheel is scrolled up, the next one if it is scrolled down.</summary>
    public void ChangeWeapon(float wheel)
    {
        if (Math.Abs(wheel) <= LeastWheel) return;
        var next = Weapons.IndexOf(inHand!) - Math.Sign(wheel);
        SetCurrent(next < 0 ? Weapons.Count - 1 : next >= Weapons.Count ? 0 : next);
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Axis && UnitController is { IsMine: true } && parameters.GetAxis(Axis.Mouse_Scroll) is { } wheel) ChangeWeapon(wheel);
    }

    /// <summary>
    /// Subscribes the unit and its weapons to the input. Weapons may have been taken before the unit was the player's, or
    /// before there was any input.
    /// </summary>
    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.Input, this);
        ListenWithAll();
    }

    /// <summary>Subscribes the weapons to the input again, which they left when they were switched off with their unit.</summary>
    protected override void OnEnabled() => ListenWithAll();

    void ListenWithAll()
    {
        if (CurrentWeapon != null) Listen(CurrentWeapon);
        foreach (var sidearm in sidearms) Listen(sidearm);
    }

    /// <summary>Puts the weapon into the inventory. If forced, the inventory drops the weapon in hand to make room.</summary>
    bool Stow(SceneObject weapon, bool force)
    {
        if (Inventory is not { } inventory || weapon.Get<IInventoryItem>() is not { } item) return true;
        if (force && inHand?.Get<IInventoryItem>() is { } held) inventory.SetInHand(held);
        if (!inventory.TrySetItem(item, force)) return false;
        foreach (var dropped in Weapons.FindAll(carried => !carried.Transform.IsBelow(Transform))) Forget(dropped);
        return true;
    }

    /// <summary>Removes a dropped weapon from the list, and the unit from the weapon.</summary>
    void Forget(SceneObject dropped)
    {
        Weapons.Remove(dropped);
        EmptyHand(of: dropped);
        if (dropped.Get<WeaponBehavior>() is not { } behaviour) return;
        if (Get<IAnimatorHandler>() is { } animator) behaviour.RemoveSubscriber(animator);
        behaviour.ClearHolder();
    }

    void EmptyHand(SceneObject of)
    {
        if (of != inHand) return;
        inHand = null;
        CurrentWeapon = null;
    }

    /// <summary>Adds a sidearm. It replaces one that has the same key.</summary>
    bool Hang(WeaponBehavior sidearm)
    {
        if (sidearms.Find(other => other.keyShoot == sidearm.keyShoot) is { } former && sidearms.Remove(former) && former != sidearm) former.Object.Destroy();
        sidearms.Add(sidearm);
        Take(sidearm.Object);
        foreach (var view in sidearm.Object.GetAllBelow<MeshView>()) view.Enabled = false;
        Listen(MakeReady(sidearm.Object));
        return true;
    }

    void Take(SceneObject weapon)
    {
        weapon.Transform.SetParentEmpty(WeaponPoint);
        weapon.Get<IPickUpItem>()?.PickUp();
    }

    WeaponBehavior MakeReady(SceneObject weapon)
    {
        var initializer = weapon.GetOrAdd<WeaponInitializer>();
        initializer.Inventory = Inventory;
        var behaviour = initializer.InitFromRecord();
        if (Get<IAnimatorHandler>() is { } animator) behaviour.AddSubscriber(animator);
        return behaviour;
    }

    /// <summary>Subscribes the weapon to the input and the screens, if the unit is the player's.</summary>
    /// <returns>Whether the unit is the player's.</returns>
    bool Listen(IWeaponBehaviour weapon)
    {
        if (!IsMine) return false;
        ExtensionsBase.AddSubscriber(StaticType.Input, weapon);
        ExtensionsBase.AddSubscriber(StaticType.UI, weapon);
        return true;
    }
}

/// <summary>Holds the weapons of a unit, one of them in hand.</summary>
public interface IWeaponSwitcher : ISubscriber
{
    bool IsMine { get; }
    IWeaponBehaviour? CurrentWeapon { get; }

    /// <summary>Takes a weapon in hand, unless the inventory refuses it. Returns whether the weapon was taken.</summary>
    bool GetWeapon(SceneObject weapon, bool dropCurrent);
}
