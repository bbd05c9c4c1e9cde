namespace Vrex.CROWD;

/// <summary>The timed effects of a crowd, and how they look on its leader.</summary>
public class TimedEffects(ColliderInfoCrowd leader)
{
    readonly Dictionary<string, TimeBonusLogic> bonuses = [];
    readonly Dictionary<string, Transform?> bonusEffects = [];
    readonly SceneObject? glow = leader.Model.FindByName("BonusEffect"), root = leader.Model.FindByName("VFX");

    public IEnumerable<TimeBonusLogic> Running => bonuses.Values.Where(bonus => bonus.Active);

    /// <summary>Starts an effect, or restarts it if it is running.</summary>
    /// <param name="parameters">The duration and other values of the effect, its icon, and the number of the visual effect or -1.</param>
    public TimeBonusLogic Start(string type, params object?[] parameters)
    {
        if (!bonuses.TryGetValue(type, out var bonus)) bonus = bonuses[type] = TimeBonusLogic.Create(type, parameters.Get<Picture>(0));
        bonus.Stop(leader);
        bonus.Start(leader, parameters);
        if (parameters.Int() is not -1 and var effectId) Show(type, effectId);
        glow?.Active = true;
        return bonus;
    }

    /// <summary>Hides the visual effect that the leader shows for a timed effect.</summary>
    public void End(string type)
    {
        bonusEffects.GetValueOrDefault(type)?.Object.Active = false;
        if (!Running.Any()) glow?.Active = false;
    }

    /// <summary>Stops all countdowns. The crowd keeps the effects.</summary>
    public void Stop()
    {
        foreach (var bonus in bonuses.Values) bonus.Stop(leader);
    }

    /// <summary>Ends all effects early.</summary>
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
