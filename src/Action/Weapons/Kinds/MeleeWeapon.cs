namespace Vrex;

/// <summary>Hits everything within its range around the muzzle.</summary>
public class MeleeWeapon : WeaponLogic
{
    public override void Perform()
    {
        base.Perform();
        var centre = Point.Position;
        foreach (var (collider, owner) in LineOfFire.Overlap(centre, Scope, mask, Holder?.Transform))
        {
            // The floor is always within reach, but no blow is meant for it.
            if (owner == null && Layers.NameOf(collider.Object.Layer) is "Ground" or "Terrain") continue;
            Event(Message.Hit, hit, collider.Surface, centre, collider.Transform.Position - centre);
            owner?.Process(PerformerId, collider, settings, collider.Transform.Position, Team);
        }
    }
}
