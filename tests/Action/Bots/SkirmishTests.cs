using Vrex.BOTS;

namespace Action.Tests;

/// <summary>Two sides of ten shoot at each other, while impacts of every kind fall on them and on their weapons.</summary>
public sealed class SkirmishTests : Armoury
{
    const int Side = 10;
    const float Pace = 4, LongestImpact = 6;

    static readonly ImpactType[] kinds = [ImpactType.Permanent, ImpactType.Periodic, ImpactType.Timer];

    [Fact]
    public void ForAMinuteNobodyStaysDownAndAllThatIsPassingPasses() => Fight(minutes: 1);

    [Fact(Explicit = true)]
    public void ForTenMinutesNobodyStaysDownAndAllThatIsPassingPasses() => Fight(minutes: 10);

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
        Assert.All(records, record => Assert.True(record is { StoodSpent: false, MostHitPoints: <= FullHealth, LongestDown: < HitPointsSystem.RespawnSeconds + 0.1 }, $"{record}"));
        Assert.InRange(records.Sum(record => record.Returns), minutes * Side, int.MaxValue);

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

    /// <summary>Only what passes touches the pace, or nobody could say afterwards what that should be.</summary>
    static void Impose(HitPointsSystem unit)
    {
        var kind = kinds.RandomElement();
        var target = ExtensionMethods._50x50() ? unit.Object : ((WeaponBehavior)unit.Get<WeaponSwitcher>()!.CurrentWeapon!).Object;
        var delta = new Settings();
        foreach (var name in (SettingName[])[SettingName.HP, SettingName.Ammunition, SettingName.Cage]) delta[name] = new(-0.6f, 0, 0.6f);
        if (kind == ImpactType.Timer) delta[SettingName.Speed] = new(-0.4f, 0, 0.4f);
        target.Get<BuffInteractor>()!.Interact(new ImpactFactory().Create([kind, delta, LongestImpact / 3, 3])!);
    }

    /// <summary>What somebody would notice who kept his eyes on one of them.</summary>
    sealed record Record(HitPointsSystem Unit)
    {
        double downSince;
        bool wasDown;

        /// <summary>It had nothing left, and did not fall.</summary>
        public bool StoodSpent { get; private set; }
        public float MostHitPoints { get; private set; }
        public double LongestDown { get; private set; }
        public int Returns { get; private set; }

        public void Look()
        {
            MostHitPoints = Math.Max(MostHitPoints, Unit.HitPoints.current);
            StoodSpent |= !Unit.IsDead && Unit.HitPoints.Minimum;
            if (Unit.IsDead && !wasDown) downSince = Clock.Time;
            if (Unit.IsDead) LongestDown = Math.Max(LongestDown, Clock.Time - downSince);
            if (wasDown && !Unit.IsDead) Returns++;
            wasDown = Unit.IsDead;
        }
    }
}
