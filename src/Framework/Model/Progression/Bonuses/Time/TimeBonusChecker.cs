namespace Vrex;

/// <summary>Plays an effect while a temporary boost is running.</summary>
public class TimeBonusChecker : MonoBehaviourBase
{
    /// <summary>Object at which the effect plays.</summary>
    public Transform? effectTransform;

    /// <summary>Number of the effect to play; negative for none.</summary>
    public int effectId = 14;
    public string timeBonusId = "timeBonuses.earningboost";

    /// <summary>Effect object in the scene. If set, it is used instead of <see cref="effectId"/>.</summary>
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
        // The boost may have ended during loading, after others had read its factor. Tell them.
        if (dataTimeBonus.EndTS > 0 && dataTimeBonus.Left.current <= 0) dataTimeBonus.Send();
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

    /// <summary>Notifies listeners when the boost has ended, because nothing else does.</summary>
    static IEnumerator<Wait> WaitForEnd(DataTimeBonus bonus)
    {
        while (bonus.Left.current > 0) yield return Wait.Seconds(1);
        bonus.Send();
    }
}
