namespace Vrex;

/// <summary>Holds a unit's weapons, one of them in hand, and goes through them with the mouse wheel.</summary>
public class WeaponSwitcher : MonoBehaviourBase, IWeaponSwitcher
{
    const string Mount = "WeaponContainer";
    const float LeastWheel = 0.05f;

    /// <summary>Where weapons are mounted: the object named "WeaponContainer", unless told.</summary>
    public Transform? weaponPoint;

    readonly List<WeaponBehavior> sidearms = [];
    SceneObject? inHand;

    /// <summary>Those that can be drawn, in the order in which they were taken.</summary>
    public List<SceneObject> Weapons { get; } = [];

    /// <summary>Those that hang unseen beside them, and hear keys of their own.</summary>
    public IReadOnlyList<WeaponBehavior> Sidearms => sidearms;

    public IWeaponBehaviour? CurrentWeapon { get; set; }
    public Transform WeaponPoint => weaponPoint ??= Transform.FindRecursively(Mount) ?? Transform;
    public IUnitController? UnitController => field ??= Get<IUnitController>();
    public IInventory? Inventory => field ??= Get<IInventory>();
    public string Description { get => Object.Name; set => Object.Name = value; }

    public bool IsMine
    {
        get
        {
            if (UnitController == null) Log.Error($"Unit Controller is NULL! {Object.Name}", this);
            return UnitController is { IsMine: true };
        }
    }

    /// <param name="dropCurrent">Whether the weapon in hand makes room, if its slot is full.</param>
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

    public void SetCurrent(int nextWeapon)
    {
        if (Weapons.ElementAtOrDefault(nextWeapon) is { } next && next != inHand) SetCurrent(next);
    }

    /// <summary>Lets it fall where it is. No other is drawn in its place.</summary>
    public void Drop(SceneObject weapon)
    {
        if (weapon.Get<IInventoryItem>() is { } item) Get<Inventory>()?.DropItem(item);
        Forget(weapon);
    }

    /// <summary>Takes away all that can be drawn, and drops nothing.</summary>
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

    /// <summary>One that is destroyed while it is carried leaves no gap.</summary>
    public void RemoveDestroyed(WeaponBehavior weapon)
    {
        Weapons.Remove(weapon.Object);
        sidearms.Remove(weapon);
        EmptyHand(of: weapon.Object);
    }

    /// <summary>Scrolling up draws the one before.</summary>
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

    /// <summary>A unit may be handed its weapons before it is known to be the player's, or before there is any input.</summary>
    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.Input, this);
        ListenWithAll();
    }

    /// <summary>Weapons leave the input when they are switched off with their unit.</summary>
    protected override void OnEnabled() => ListenWithAll();

    void ListenWithAll()
    {
        if (CurrentWeapon != null) Listen(CurrentWeapon);
        foreach (var sidearm in sidearms) Listen(sidearm);
    }

    /// <summary>Finds room in the inventory, which lets go of the weapon in hand if it must.</summary>
    bool Stow(SceneObject weapon, bool force)
    {
        if (Inventory is not { } inventory || weapon.Get<IInventoryItem>() is not { } item) return true;
        if (force && inHand?.Get<IInventoryItem>() is { } held) inventory.SetInHand(held);
        if (!inventory.TrySetItem(item, force)) return false;
        foreach (var dropped in Weapons.FindAll(carried => !carried.Transform.IsBelow(Transform))) Forget(dropped);
        return true;
    }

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

    /// <summary>It takes the place of one with the same key.</summary>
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

    /// <returns>Whether it is the player's, since only that listens.</returns>
    bool Listen(IWeaponBehaviour weapon)
    {
        if (!IsMine) return false;
        ExtensionsBase.AddSubscriber(StaticType.Input, weapon);
        ExtensionsBase.AddSubscriber(StaticType.UI, weapon);
        return true;
    }
}

/// <summary>Holds a unit's weapons, one of them in hand.</summary>
public interface IWeaponSwitcher : ISubscriber
{
    bool IsMine { get; }
    IWeaponBehaviour? CurrentWeapon { get; }

    /// <summary>Takes it in hand, unless the inventory refuses.</summary>
    bool GetWeapon(SceneObject weapon, bool dropCurrent);
}
