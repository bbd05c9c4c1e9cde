namespace Shooter.Tests;

/// <summary>Bonuses and chests on a battle map.</summary>
public class PickUpTests
{
    [Theory]
    [InlineData("health", SettingName.HP, 0.5f)]
    [InlineData("ammunition", SettingName.Ammunition, 0.5f)]
    [InlineData("speed", SettingName.Speed, 0.3f)]
    public void APickedUpBonusRaisesItsSettingAndDisappears(string name, SettingName setting, float share)
    {
        using var game = ShooterGame.InBattle("sandpit", GameMode.Solo);
        var player = Scene.FindComponent<BattleSetup>()!.Player!;
        var owner = setting == SettingName.Ammunition ? player.Get<WeaponSwitcher>()!.CurrentWeapon!.SettingsContainer : player.Get<ISettingsContainer>()!;
        var value = owner.GetSetting(setting);
        value.current = 2;
        var bonus = Scene.FindComponents<PickUpBonus>().First(bonus => bonus.Object.Name == name);

        player.Transform.Position = bonus.Transform.Position;
        Play.Until(() => !bonus.Object.Active, 1);
        Assert.Equal(2 + share * value.max, value.current, 0.001);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheInteractionKeyOpensANearbyChestAndTheInventory()
    {
        using var game = ShooterGame.InBattle("last_toy", GameMode.Solo);
        var chest = Scene.FindComponent<InteractiveReactorSetPage>()!;
        var heard = new Receiver();
        ExtensionsBase.AddSubscriber(StaticType.UI, heard);
        Scene.FindComponent<BattleSetup>()!.Player!.Transform.Position = chest.Transform.Position + chest.Transform.Forward * 1.2f;
        Play.Wait(0.2);
        Play.Strike(Key.E);
        Play.Wait(0.2);
        Assert.Equal("open", chest.animator!.CurrentClip());
        Assert.Contains(heard.Heard, one => one.Parameters.Contains(Page.Inventory));
    }
}
