namespace Vrex;

/// <summary>Weapon that a unit takes by walking into it, if the unit has room for it.</summary>
public class PickUpWeapon : PickUpBase, IDroppedItem
{
    public override bool Interact(Collider other) => Interact(other, force: false);

    public override bool Interact(Collider other, bool force)
    {
        if (other.Get<IWeaponSwitcher>() is not { } switcher) return false;
        Log.Info($"[{Object.Name.Color("green")}] Interact: [{other.Object.Name.Color("cyan")}], Force: [{$"{force}".Color("white")}]", this);
        if (!switcher.GetWeapon(Object, force)) return false;
        Get<ISoundSettings>()?.Play(EffectTarget.PickUp, Transform.Position);
        return true;
    }

    /// <summary>Makes the weapon lie in the level or be carried. A carried weapon has no active body, since that would follow the arm a step late.</summary>
    public override void Enable(bool lying)
    {
        base.Enable(lying);
        Get<Body>()?.Enabled = lying;
        if (lying) SetDroppedLayers();
    }

    /// <summary>
    /// Sets the layers of a weapon on the ground. No shot hits it, units touch only its trigger, and its solid parts
    /// collide only with the level.
    /// </summary>
    public void SetDroppedLayers()
    {
        Object.SetLayerBelow(Layers.Named(UnitLayers.Pieces));
        Object.Layer = Layers.Named(UnitLayers.PickUp);
    }
}
