using Vrex.BOTS;

namespace Action.Tests;

/// <summary>Simulates a fight of ten against ten, during which random impacts change the units and their weapons.</summary>
public sealed class SkirmishTests : WeaponScene
{
    const int Side = 10;
    const float Pace = 4, LongestImpact = 6;

    static readonly ImpactType[] kinds = [ImpactType.Permanent, ImpactType.Periodic, ImpactType.Timer];

    [Fact]
    public void UnitsRespawnAndTemporaryImpactsEndInAOneMinuteFight() => Fight(minutes: 1);

    [Fact(Explicit = true)]
    public void UnitsRespawnAndTemporaryImpactsEndInATenMinuteFight() => Fight(minutes: 10);

    void Fight(int minutes)
    {
        Play.FrameRate = 30;
        new SceneObject("Spawns").Add<RespawnController>();
        List<Record> records = [.. Enumerable.Range(0, 2 * Side).Select(number => new Record(Recruit(number % 2, number / 2 * 4)))];
        for (var end = Clock.Time + minutes * 60; Clock.Time < end;)
        {
            if (Clock.Frame % 10 == 0) Impose(records.RandomElement()!.Unit);
            Play.Frames(1);
            records.ForEach(record => record.Look());
        }
        Assert.All(records, record => Assert.True(record is { StoodWithoutHitPoints: false, MostHitPoints: <= FullHealth, LongestRespawnWait: < HitPointsSystem.RespawnSeconds + 0.1 }, $"{record}"));
        Assert.InRange(records.Sum(record => record.Respawns), minutes * Side, int.MaxValue);

        records.ForEach(record => record.Unit.Get<CombatAI>()!.Enabled = false);
        Play.Wait(LongestImpact + HitPointsSystem.RespawnSeconds);
        Assert.All(records, record => Assert.Equal((false, Pace), (record.Unit.IsDead, MathF.Round(record.Unit.Get<PController>()!.Speed, 3))));
        Assert.Empty(play.Errors);
    }

    HitPointsSystem Recruit(int team, float place)
    {
        var at = new Vector3(place - 20, 0, team * 24 - 12);
        var spawn = new SceneObject("Spawn");
        spawn.Transform.Position = at;
        spawn.Add<Spawn>().Team = team;
        var unit = Soldier(team, walks: true, at);
        unit.Object.GetOrAdd<WeaponSwitcher>().GetWeapon(Weapon(null, (SettingName.Damage, new(60)), (SettingName.RPM, new(300))).Object, dropCurrent: false);
        unit.Object.Add<CombatAI>();
        return unit;
    }

    /// <summary>Applies a random impact to a unit or its weapon. Only temporary impacts change the speed, so that its final value is known.</summary>
    static void Impose(HitPointsSystem unit)
    {
        var kind = kinds.RandomElement();
        var target = ExtensionMethods._50x50() ? unit.Object : ((WeaponBehavior)unit.Get<WeaponSwitcher>()!.CurrentWeapon!).Object;
        var delta = new Settings();
        foreach (var name in (SettingName[])[SettingName.HP, SettingName.Ammunition, SettingName.Cage]) delta[name] = new(-0.6f, 0, 0.6f);
        if (kind == ImpactType.Timer) delta[SettingName.Speed] = new(-0.4f, 0, 0.4f);
        target.Get<BuffInteractor>()!.Interact(new ImpactFactory().Create([kind, delta, LongestImpact / 3, 3])!);
    }

    /// <summary>Records hit points, deaths and respawns of one unit. <see cref="Look"/> must be called in each frame.</summary>
    sealed record Record(HitPointsSystem Unit)
    {
        double downSince;
        bool wasDown;

        /// <summary>Whether the unit was ever alive without hit points.</summary>
        public bool StoodWithoutHitPoints { get; private set; }
        public float MostHitPoints { get; private set; }

        /// <summary>Longest time in seconds between a death and the respawn.</summary>
        public double LongestRespawnWait { get; private set; }
        public int Respawns { get; private set; }

        public void Look()
        {
            MostHitPoints = Math.Max(MostHitPoints, Unit.HitPoints.current);
            StoodWithoutHitPoints |= !Unit.IsDead && Unit.HitPoints.Minimum;
            if (Unit.IsDead && !wasDown) downSince = Clock.Time;
            if (Unit.IsDead) LongestRespawnWait = Math.Max(LongestRespawnWait, Clock.Time - downSince);
            if (wasDown && !Unit.IsDead) Respawns++;
            wasDown = Unit.IsDead;
        }
    }
}
