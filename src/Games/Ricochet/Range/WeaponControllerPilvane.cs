namespace Vrex.PILVANE;

/// <summary>Weapon that aims straight ahead and fires one bullet per click.</summary>
public class WeaponControllerPilvane : WeaponWithRay
{
    /// <summary>Place at which bullets appear.</summary>
    public Transform bulletPoint = null!;

    /// <summary>Id of the sound of a shot; -1 for none.</summary>
    public int soundFire = -1;

    public override void RayStartPosition() => ray.Points = [Vector3.Zero, Vector3.UnitZ * rayLength];

    /// <summary>Creates a bullet and plays the sound of a shot.</summary>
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
