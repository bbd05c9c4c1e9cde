namespace Vrex;

/// <summary>A weapon that a unit takes by walking into it, if it has room for it.</summary>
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

    /// <summary>In a hand it goes with the arm's moves, which a body would follow a step late.</summary>
    public override void Enable(bool lying)
    {
        base.Enable(lying);
        Get<Body>()?.Enabled = lying;
        if (lying) SetDroppedLayers();
    }

    /// <summary>No shot sees it, units touch only its trigger, and its solid parts meet nothing but the level.</summary>
    public void SetDroppedLayers()
    {
        Object.SetLayerBelow(Layers.Named(UnitLayers.Pieces));
        Object.Layer = Layers.Named(UnitLayers.PickUp);
    }
}
