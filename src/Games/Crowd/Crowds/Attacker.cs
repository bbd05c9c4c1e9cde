namespace Vrex.CROWD;

/// <summary>Small trigger sphere around every person. For members of a crowd it takes pick-ups, damages cars, and attacks people of other crowds.</summary>
public class Attacker : MonoBehaviourGangs, ITriggerListener
{
    /// <summary>Number of hits that destroy a car or prop.</summary>
    const float Blows = 10;
    const string DayOfForce = "events.dayOfForce";

    /// <summary>Seconds after an attack or after joining during which nothing is attacked. Pick-ups are exempt; otherwise one could run through them.</summary>
    public float time = 0.2f;

    /// <summary>Game time in seconds at which the person last attacked or joined a crowd.</summary>
    public double DelayTime { get; set; } = double.NegativeInfinity;

    /// <summary>The crowd's recruiter. Null for a stroller, whose sphere then does nothing.</summary>
    public Recruiter? Recruiter { get; set; }

    /// <summary>The leader whom this person follows, or null for a leader.</summary>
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

    /// <summary>
    /// Whether a person can be attacked. Everybody who follows nobody counts as one crowd. Therefore a leader's own sphere attacks neither
    /// strollers nor the leaders of bots.
    /// </summary>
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
