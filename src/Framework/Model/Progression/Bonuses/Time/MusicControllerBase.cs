namespace Vrex;

/// <summary>Plays fast music while a speed boost is active, and slow music otherwise.</summary>
public class MusicControllerBase : MusicController
{
    const float CheckInterval = 0.1f;
    public string bonusId = "timeBonuses.speedboost";

    DataTimeBonus? dataTimeBonus;
    Routine? watch;

    public override void Init()
    {
        base.Init();
        if (ExtensionsBase.GetData<DataTimeBonus>(ReferenceType.TimeBonuses, bonusId) is not { } found || found == dataTimeBonus) return;
        dataTimeBonus = found;
        found.OnChangedItem += Switch;
        Switch();
    }

    void Switch()
    {
        watch?.Stop();
        if (dataTimeBonus is not { Left.current: > 0 } bonus) Play("slow");
        else
        {
            Play("fast");
            watch = StartRoutine(PlaySlowAfter(bonus));
        }
    }

    IEnumerator<Wait> PlaySlowAfter(DataTimeBonus bonus)
    {
        while (bonus.Left.current > 0) yield return Wait.Seconds(CheckInterval);
        // Sends the change of the bonus. Its subscribers then know that the boost has ended, and this class switches the music.
        bonus.Send();
    }
}
