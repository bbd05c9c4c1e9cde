namespace Vrex.CROWD;

/// <summary>The small sphere round every person. In a crowd it takes pick-ups, dents cars, and brings strangers before the recruiter.</summary>
public class Attacker : MonoBehaviourGangs, ITriggerListener
{
    /// <summary>A car bears so many touches.</summary>
    const float Blows = 10;
    const string DayOfForce = "events.dayOfForce";

    /// <summary>Seconds after an attack, or after joining, in which it attacks nothing. A pick-up is taken all the same, or one could run right through it.</summary>
    public float time = 0.2f;

    public double DelayTime { get; set; } = double.NegativeInfinity;

    /// <summary>That of its crowd; who belongs to nobody has none, and never acts.</summary>
    public Recruiter? Recruiter { get; set; }

    /// <summary>The leader whom it follows; a leader has none.</summary>
    public IUnitController? Owner { get; set; }

    public DataGameEvents? Events => field ??= ExtensionsBase.GetDatas<DataGameEvents>(ReferenceType.GameEvents);

    ColliderInfoCrowd Self => field ??= Object.GetAbove<ColliderInfoCrowd>()!;

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (Recruiter is not { CanAct: true } recruiter) return;
        switch (ActionServices.ColliderInfoContainer?.GetInfo((Collider)other))
        {
            case ColliderInfoCrowd { Gift: { } gift }: if (Self.IsLeader) Take(gift, recruiter.Player); break;
            case ColliderInfoCrowd { Bonus: { } bonus }: if (Self.IsLeader) bonus.Get(recruiter.Player.ColliderInfo); break;
            case not null when Clock.Time - DelayTime < time: break;
            case { Crashable: { } prop } info: Hit(prop, info.IsCar, recruiter.Player); break;
            case ColliderInfoCrowd unit when IsPrey(unit, recruiter.Player):
                DelayTime = Clock.Time;
                recruiter.SetMine(unit, attack: true);
                break;
        }
    }

    /// <summary>Two who follow nobody count as one crowd, so a leader leaves strollers and the bots' leaders to the others.</summary>
    bool IsPrey(ColliderInfoCrowd unit, PlayerCrowd crowd) =>
        unit.Player != crowd && unit.Player is not { Count: > 1 } && (unit.Brain is not { } brain || brain.Owner != Owner);

    static void Take(UnitGift gift, PlayerCrowd crowd)
    {
        gift.Get(crowd.IsMine, crowd);
        crowd.MatchStats.IncrementStat(Stat.Gift, 1);
    }

    void Hit(ICrashable prop, bool isCar, PlayerCrowd crowd)
    {
        var isStrong = Events?.Current is { ReferenceId: DayOfForce, IsActual: true };
        if (!isStrong && prop.HP >= crowd.Count) return;
        if (prop.GetDamage(-1, isStrong ? prop.HP : prop.HP / Blows, Transform.Position) && isCar) crowd.MatchStats.IncrementStat(Stat.Car, 1);
    }
}
