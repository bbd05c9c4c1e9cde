namespace Shooter.Tests;

public sealed class SoundTests : IDisposable
{
    const string ShortRules = """{ "GameRules": { "teamDeathmatchProcessor": { "waitTime": 3, "gameTime": 7 } } }""";

    readonly ShooterGame game = ShooterGame.InBattle("sandpit", GameMode.Solo, ("Battle/rules.json", ShortRules));

    public SoundTests() => game.ListenToSounds();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheCountdownAndTheResultSoundArePlayedAtTheRightTime()
    {
        Play.Until(() => ActionServices.Master is LocalMaster { Phase: GamePhase.Game });
        SendBotsHome();
        Play.Wait(9.5);

        Assert.Equal(["countdown", "countdown", "go", .. Enumerable.Repeat("countdown", 5), "tie"], game.SoundsPlayed("countdown", "go", "win", "loss", "tie"));
    }

    [Fact]
    public void TheHurtSoundIsPlayedOnlyWhenHealthIsLost()
    {
        foreach (var health in new[] { 100f, 70, 100, 100 })
        {
            Tell(Message.ParameterChanged, SettingName.HP, health, 100f);
            Play.Wait(0.2);
        }

        Assert.Single(game.SoundsPlayed("hurt"));
    }

    [Fact]
    public void AnImpactSoundComesFromThePointOfImpactAndTheListenerIsAtTheCamera()
    {
        Vector3[] places = [new(3, 0, 4), new(-7, 0, 2)];
        foreach (var place in places)
        {
            MonoBehaviourBase.Effects!.Play(HitType.Bullet, new PhysicsMaterial { Name = "Sand" }, place, Vector3.UnitY);
            Play.Frames(2);
            Assert.Contains(Scene.FindComponents<SoundSource>(), source => source.Transform.Position == place && source.SpatialBlend > 0);
            Play.Wait(1);
        }

        Assert.Equal(places.Length, game.SoundsPlayed("hit-level").Count());
        Assert.Equal(0, Vector3.Distance(SoundListener.Current!.Transform.Position, Camera.Main!.Transform.Position), 0.1f);
    }

    [Fact]
    public void JumpLandingDeathAndRespawnEachPlayTheirSound()
    {
        Play.Until(() => ActionServices.Master is LocalMaster { Phase: GamePhase.Game });
        SendBotsHome();
        Play.Hold(Key.Space);
        Play.Wait(0.1);
        Play.LetGo(Key.Space);
        Play.Wait(2);
        var player = Scene.FindComponents<HitPointsSystem>().Single(unit => unit.IsMine);
        player.Damage(performerId: -1, (int)ColliderType.Body, player.HitPoints.max);
        Play.Wait(1);
        player.Respawn(player.Transform);
        Play.Wait(0.5);

        Assert.Equal(["jump", "land", "beaten", "spawn"], game.SoundsPlayed("jump", "land", "beaten", "spawn"));
    }

    [Fact]
    public void TheEmptyWeaponSoundIsPlayedOnlyWithoutAmmunition()
    {
        Play.Wait(1);
        Play.Click();
        Assert.Empty(game.SoundsPlayed("empty"));
        var settings = Vrex.UI.HudExtensions.GetFromPlayer<IWeaponSwitcher>()!.CurrentWeapon!.SettingsContainer;
        (settings.GetSetting(SettingName.Cage).current, settings.GetSetting(SettingName.Ammunition).current) = (1, 0);
        Play.Hold(Key.MouseLeft, 0.5);

        Play.Hold(Key.MouseLeft, 0.5);

        Assert.Single(game.SoundsPlayed("empty"));
    }

    static void SendBotsHome() => Scene.FindComponents<Vrex.BOTS.CombatAI>().ForEach(bot => bot.Object.Active = false);
}
