namespace Vrex;

/// <summary>Strews pick-ups over the town while a match runs, a few at a time.</summary>
public class BonusesController : MonoBehaviourGangs
{
    public List<Template> bonuses = [];

    /// <summary>Seconds between two batches.</summary>
    public float bonusesTimer = 10;

    /// <summary>Drawn before each pick-up of a batch, which goes on while the draw is more than it has had.</summary>
    public Clamper bonusesRandom = new(0, 1, 3);

    /// <summary>No batch comes while so many lie about.</summary>
    public int bonusesMax = 20;

    /// <summary>The day on which a match has only one kind.</summary>
    public GameEventProcessor? bonusEventProcessor;

    /// <summary>Days that forbid some kinds.</summary>
    public GameEventProcessor[] filters = [];

    readonly List<SceneObject> bonusesOnScene = [];
    Routine? spawner;

    public IReadOnlyList<SceneObject> BonusesOnScene => bonusesOnScene;

    public SceneObject? GetNearBonus(Vector3 position) => bonusesOnScene.MinBy(bonus => Vector3.Distance(bonus.Transform.Position, position));
    public void RemoveBonus(SceneObject bonus) => bonusesOnScene.Remove(bonus);
    public void StartCoroutines() => spawner = StartRoutine(BonusesCoroutine());

    public void StopCoroutines()
    {
        spawner?.Stop();
        foreach (var bonus in bonusesOnScene) bonus.AliveOrNull()?.Destroy();
        bonusesOnScene.Clear();
    }

    /// <summary>Whether it may appear today.</summary>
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

    /// <summary>Only a copy can tell its kind; one that is forbidden goes before anybody has seen it.</summary>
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
