namespace Vrex.QUESTS;

/// <summary>Contains the quests of a scene and the player's diary.</summary>
public class QuestsController : StaticBehaviour, IQuestsController
{
    /// <summary>All quests. If an id occurs twice, the last quest wins.</summary>
    public Quest[] quests = [];

    readonly Diary diary = new();

    public override StaticType StaticType => StaticType.QuestsController;

    /// <summary>Starts following the quest, or stops if it is followed already.</summary>
    public void Swith(int id) => diary.Switch(id);

    public void Complete(int id) => diary.Complete(id);

    public List<Quest> GetAvailable() => LookUp(diary.Available);

    public List<Quest> GetCurrent() => LookUp(diary.Current);

    public List<Quest> GetCompleted() => LookUp(diary.Completed);

    /// <summary>Registers the service without keeping it across scenes, as the quests belong to their scene.</summary>
    protected override void OnCreated() => SaveInstance();

    List<Quest> LookUp(List<int> ids) => [.. ids.Select(id => Array.FindLast(quests, quest => quest.ID == id)).OfType<Quest>()];
}

/// <summary>Provides the quests and the player's progress.</summary>
public interface IQuestsController : IStatic
{
    /// <summary>Starts following the quest, or stops if it is followed already.</summary>
    void Swith(int id);

    void Complete(int id);

    /// <summary>Returns the quests that the player has followed at some time and not completed.</summary>
    List<Quest> GetAvailable();

    /// <summary>Returns the quests that the player follows now.</summary>
    List<Quest> GetCurrent();
    List<Quest> GetCompleted();
}
