namespace Vrex.CROWD;

/// <summary>What a crowd has picked up that lasts for some seconds, and how its leader shows it.</summary>
public class TimedEffects(ColliderInfoCrowd leader)
{
    readonly Dictionary<string, TimeBonusLogic> bonuses = [];
    readonly Dictionary<string, Transform?> bonusEffects = [];
    readonly SceneObject? glow = leader.Model.FindByName("BonusEffect"), root = leader.Model.FindByName("VFX");

    public IEnumerable<TimeBonusLogic> Running => bonuses.Values.Where(bonus => bonus.Active);

    /// <summary>One of that kind that is running begins anew.</summary>
    /// <param name="parameters">The seconds and the kind's own values, its icon, and the effect that shows meanwhile or -1.</param>
    public TimeBonusLogic Start(string type, params object?[] parameters)
    {
        if (!bonuses.TryGetValue(type, out var bonus)) bonus = bonuses[type] = TimeBonusLogic.Create(type, parameters.Get<Picture>(0));
        bonus.Stop(leader);
        bonus.Start(leader, parameters);
        if (parameters.Int() is not -1 and var effectId) Show(type, effectId);
        glow?.Active = true;
        return bonus;
    }

    public void End(string type)
    {
        bonusEffects.GetValueOrDefault(type)?.Object.Active = false;
        if (!Running.Any()) glow?.Active = false;
    }

    /// <summary>Only their clocks: the crowd stays as it is.</summary>
    public void Stop()
    {
        foreach (var bonus in bonuses.Values) bonus.Stop(leader);
    }

    /// <summary>Ends them before their time.</summary>
    public void Cancel()
    {
        foreach (var bonus in bonuses.Values) bonus.Cancel(leader);
    }

    void Show(string type, int effectId)
    {
        if (root == null) return;
        if (!bonusEffects.TryGetValue(type, out var effect)) effect = bonusEffects[type] = CustomizerCrowd.PlayEffectOn(root.Transform, effectId);
        effect?.Object.Active = true;
    }
}
