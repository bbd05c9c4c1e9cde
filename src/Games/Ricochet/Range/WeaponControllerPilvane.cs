namespace Vrex.PILVANE;

/// <summary>Weapon that aims straight ahead and fires one bullet per click.</summary>
public class WeaponControllerPilvane : WeaponWithRay
{
    /// <summary>Place at which bullets appear.</summary>
    public Transform bulletPoint = null!;

    public int soundFire = -1;

    public override void RayStartPosition() => ray.Points = [Vector3.Zero, Vector3.UnitZ * rayLength];

    public void Fire()
    {
        Create(Weapon?.bulletPrefab, bulletPoint);
        if (soundFire >= 0) Sounds?.Play(soundFire);
    }

    protected override void OnFrame()
    {
        if (InputState.WentDown(Key.MouseLeft)) Fire();
    }
}
