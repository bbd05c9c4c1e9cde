using Vrex.BOTS;

namespace Shooter.Tests;

public class Benchmarks
{
    const int Carrot = 0, FramesBetweenBlasts = 60, WarmUp = 600;

    /// <summary>Six invulnerable soldiers fire at each other without a pause, and every second a rocket hits new crates.</summary>
    [Fact(Explicit = true)]
    public void SixFiringSoldiersAndExplodingCrates()
    {
        using var game = ShooterGame.InLobby();
        BotMatch.Enter("sandpit", GameMode.Squad);
        BotMatch.AwaitStart();
        var soldiers = Scene.FindComponents<CombatAI>();
        var rifles = soldiers.Select(LineUp).ToList();
        Resources.Load<Template>("Units/third_person")!.Create().Get<ThirdPersonCamera>()!.SetTarget(soldiers[0].Transform);
        using var bench = new Bench(new(1280, 720));
        bench.Show();
        new SceneObject("Drill").Add<Drill>().Rifles = rifles;
        bench.Measure($"shooter, {soldiers.Count} firing and blasts", warmUp: WarmUp);
    }

    static WeaponBehavior LineUp(CombatAI soldier, int place)
    {
        soldier.Transform.Position = new(soldier.Team == 0 ? -18 : -9, 0, place % 3 * 1.5f - 1.5f);
        soldier.Get<HitPointsSystem>()!.HitPoints.Set(1e6f, 1e6f);
        var rifle = Resources.Load<Template>("Packages/Weapons/rifle")!.Create();
        soldier.Get<WeaponSwitcher>()!.GetWeapon(rifle, dropCurrent: true);
        rifle.Get<SettingsContainer>()!.SetSetting(SettingName.Cage, new(1e6f));
        return rifle.Get<WeaponBehavior>()!;
    }

    static void BlastCrates(Vector3 centre)
    {
        foreach (var side in new[] { -3, -1.5f, 1.5f, 3 }) Resources.Load<Template>("Props/crate")!.Create().Transform.Position = centre + Vector3.UnitZ * side;
        var rocket = ((IWeaponStorage)ExtensionsBase.Instance(StaticType.WeaponStorage)!).GetSettings("rocket")!.Settings!;
        Shells.Instance!.Create(Carrot, -1, centre + Vector3.UnitY * 3, EulerAngles.LookRotation(-Vector3.UnitY), null, centre, null, rocket, Spawn.NoTeam);
    }

    /// <summary>Fires all rifles and the rockets. Does so during the frame, so that the benchmark measures the shots, too.</summary>
    sealed class Drill : Component
    {
        readonly object[] trigger = [ButtonKey.Fire1, ButtonMode.Press];

        public List<WeaponBehavior> Rifles { get; set; } = [];

        protected override void OnFrame()
        {
            foreach (var rifle in Rifles) rifle.Reaction(Message.Button, trigger);
            if (Clock.Frame % FramesBetweenBlasts == 0) BlastCrates(new(-12, 0, 0));
        }
    }
}
