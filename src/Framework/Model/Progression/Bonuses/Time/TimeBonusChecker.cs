namespace Vrex;

/// <summary>Lets an effect play for as long as a boost runs.</summary>
public class TimeBonusChecker : MonoBehaviourBase
{
    /// <summary>Where the effect plays.</summary>
    public Transform? effectTransform;

    /// <summary>Below 0 for none.</summary>
    public int effectId = 14;
    public string timeBonusId = "timeBonuses.earningboost";

    /// <summary>An authored effect takes the place of the numbered one.</summary>
    public SceneObject? effect;

    DataTimeBonus? dataTimeBonus;
    Routine? watch;

    protected override void OnFirstFrame()
    {
        dataTimeBonus = ExtensionsBase.GetData<DataTimeBonus>(ReferenceType.TimeBonuses, timeBonusId);
        if (dataTimeBonus == null) return;
        dataTimeBonus.OnChangedItem += UpdateInfo;
        effect ??= MakeEffect();
        UpdateInfo();
        // It may have run out while the game was loading, after its factor had been counted.
        if (dataTimeBonus.EndTS > 0 && dataTimeBonus.Left.current <= 0) dataTimeBonus.Send();
    }

    protected override void OnDestroyed()
    {
        if (dataTimeBonus != null) dataTimeBonus.OnChangedItem -= UpdateInfo;
    }

    SceneObject? MakeEffect()
    {
        if (effectTransform == null || effectId < 0) return null;
        var made = Effects?.Play(effectId, effectTransform.Position, Quaternion.Identity);
        made?.SetParentEmpty(effectTransform);
        return made?.Object;
    }

    void UpdateInfo()
    {
        watch?.Stop();
        var isRunning = dataTimeBonus!.Left.current > 0;
        if (effect != null) effect.Active = isRunning;
        if (isRunning) watch = StartRoutine(WaitForEnd(dataTimeBonus));
    }

    /// <summary>Nobody else notices that a boost has run out, so this tells everyone.</summary>
    static IEnumerator<Wait> WaitForEnd(DataTimeBonus bonus)
    {
        while (bonus.Left.current > 0) yield return Wait.Seconds(1);
        bonus.Send();
    }
}
