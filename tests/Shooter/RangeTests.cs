namespace Shooter.Tests;

/// <summary>The game's weapons, fired with mouse and keys at the gallery's shooting range.</summary>
public sealed class RangeTests : IDisposable
{
    readonly ShooterGallery range = new("range", "range/range");
    readonly WeaponSwitcher hands;

    public RangeTests() => hands = Scene.FindComponents<BattleSetup>().Single().Player!.Get<WeaponSwitcher>()!;

    public void Dispose() => range.Dispose();

    [Theory]
    [InlineData("pistol", Key.MouseLeft, 18, 14, 18)]
    [InlineData("rifle", Key.MouseLeft, 18, 8, 12)]
    [InlineData("shotgun", Key.MouseLeft, 8, 45, 60)]
    [InlineData("sniper", Key.MouseLeft, 19, 70, 90)]
    [InlineData("rocket", Key.MouseLeft, 18, 70, 90)]
    [InlineData("lobber", Key.MouseLeft, 9, 40, 55)]
    [InlineData("lobber", Key.MouseLeft, 19, 40, 55)]
    [InlineData("mallet", Key.MouseLeft, 1.5f, 45, 55)]
    [InlineData("berry", Key.G, 14, 60, 80)]
    public void EachWeaponDamagesTheTargetUnderTheCrosshair(string weapon, Key key, float distance, float least, float most)
    {
        var skittle = Approach("Simple", distance);
        Take(weapon);
        AimAt(skittle.Transform.Position + Vector3.UnitY * 0.7f);
        Play.Strike(key);
        Play.Wait(4);
        Assert.InRange(100 - skittle.HitPoints.current, least, most);
        Assert.Empty(range.Errors);
    }

    [Theory, InlineData("Simple", true), InlineData("Local", true), InlineData("Remote", true), InlineData("My", false)]
    public void AHeadShotKillsATargetWithLocationalDamageAndItRespawns(string name, bool falls)
    {
        var skittle = Approach(name, 10);
        AimAt(skittle.Object.Find("Head")!.Transform.Position);
        Play.Click();
        Assert.Equal(!falls, skittle.Object.Active);
        Assert.InRange(skittle.HitPoints.current, float.MinValue, 99);
        Play.Wait(3.5);
        Assert.Equal((true, falls), (skittle.Object.Active, skittle.HitPoints.Peaked));
    }

    [Fact]
    public void OnlyOneTurretCanBePlacedAndItsHitsCountForTheOwner()
    {
        var skittle = Approach("Simple", 12);
        Take("sprinkler");
        AimAt(hands.Transform.Position + Vector3.UnitX * 5);
        for (var i = 0; i < 2; i++) Play.Hold(Key.T, 1.5);
        var gun = Assert.Single(Scene.FindComponents<PlacedTurret>()).Object.GetBelow<WeaponBehavior>()!;
        Play.Until(() => skittle.HitPoints.current < 100);
        Assert.Equal((hands.Get<HitPointsSystem>()!.ViewID, 0), (gun.PerformerId, gun.Team));
    }

    [Fact]
    public void ARocketBreaksAllCratesAndNewOnesAppear()
    {
        var crates = Scene.FindComponents<CrashableObject>().FindAll(prop => prop.Name == "crate");
        Take("rocket");
        AimAt(crates[0].Transform.Position + Vector3.UnitY / 2);
        Play.Click();
        Play.Wait(2);
        Assert.Equal([false, false, false, false], crates.Select(crate => crate.Object.Active));
        Play.Wait(4);
        Assert.Equal(4, Scene.FindComponents<CrashableObject>().Count(prop => prop.Name == "crate"));
    }

    [Fact]
    public void PickedUpAmmunitionGoesToTheCurrentWeaponNotToASidearm()
    {
        Take("berry");
        Take("rifle");
        var reserve = hands.CurrentWeapon!.SettingsContainer.GetSetting(SettingName.Ammunition);
        reserve.current = 0;
        WalkOnto("ammunition rack");
        Assert.Equal(45, reserve.current);
    }

    void Take(string weapon)
    {
        var place = hands.Transform.Position;
        WalkOnto($"{weapon} rack");
        hands.Transform.Position = place;
        Play.Wait(2);
    }

    void WalkOnto(string rack)
    {
        hands.Transform.Position = Play.Find(rack).Transform.Position;
        Play.Wait(0.2);
    }

    HitPointsSystem Approach(string name, float distance)
    {
        var skittle = Play.Find(name).Get<HitPointsSystem>()!;
        hands.Transform.Position = skittle.Transform.Position - Vector3.UnitX * distance;
        Play.Wait(1);
        return skittle;
    }

    /// <summary>Aims at a point with the mouse. Moves by a share of the remaining distance in each frame.</summary>
    static void AimAt(Vector3 point)
    {
        for (var i = 0; i < 120; i++) Play.MoveMouse(Vector2.Clamp((Play.PlaceOf(point) - Display.Size / 2) / 4, new(-20), new(20)));
    }
}
