namespace Vrex;

/// <summary>Places pick-ups in the town during a match, a few at a time.</summary>
public class BonusesController : MonoBehaviourGangs
{
    public List<Template> bonuses = [];

    /// <summary>Seconds between two batches.</summary>
    public float bonusesTimer = 10;

    /// <summary>Range of the number of pick-ups in a batch. The number is drawn again before each pick-up, so small batches are more frequent.</summary>
    public Clamper bonusesRandom = new(0, 1, 3);

    /// <summary>Number of pick-ups in the town at which no further batch is added.</summary>
    public int bonusesMax = 20;

    /// <summary>Special day on which each match has only one kind of pick-up.</summary>
    public GameEventProcessor? bonusEventProcessor;

    /// <summary>Special days that exclude some kinds of pick-up.</summary>
    public GameEventProcessor[] filters = [];

    readonly List<SceneObject> bonusesOnScene = [];
    Routine? spawner;

    public IReadOnlyList<SceneObject> BonusesOnScene => bonusesOnScene;

    /// <summary>Returns the pick-up nearest to a position; null if there is none.</summary>
    public SceneObject? GetNearBonus(Vector3 position) => bonusesOnScene.MinBy(bonus => Vector3.Distance(bonus.Transform.Position, position));
    public void RemoveBonus(SceneObject bonus) => bonusesOnScene.Remove(bonus);

    /// <summary>Starts to place pick-ups, one batch after another.</summary>
    public void StartCoroutines() => spawner = StartRoutine(BonusesCoroutine());

    /// <summary>Places no more pick-ups, and removes all that are in the town.</summary>
    public void StopCoroutines()
    {
        spawner?.Stop();
        foreach (var bonus in bonusesOnScene) bonus.AliveOrNull()?.Destroy();
        bonusesOnScene.Clear();
    }

    /// <summary>Whether a pick-up may appear today.</summary>
    public bool CheckFilter(IBonus? bonus) => bonus == null || Array.Find(filters, day => day.Check())?.CheckBonusType(bonus.Type) != false;

    IEnumerator<Wait> BonusesCoroutine()
    {
        var eventBonus = bonusEventProcessor?.Check() == true ? bonuses.RandomElement() : null;
        while (true)
        {
            if (bonusesOnScene.Count < bonusesMax)
                for (var i = 0; bonusesRandom.RandomValue() > i; i++) Place(eventBonus ?? bonuses.RandomElement());
            yield return Wait.Seconds(bonusesTimer);
        }
    }

    /// <summary>Places a pick-up at a free point. Its kind is only known once it is created, so an excluded one is destroyed at once.</summary>
    void Place(Template? template)
    {
        if (template == null || FreePoint() is not { } point) return;
        var bonus = template.Create();
        if (!CheckFilter(bonus.Get<IBonus>()))
        {
            bonus.Destroy();
            return;
        }
        bonus.Transform.Position = point.Position;
        bonusesOnScene.Add(bonus);
    }
}
