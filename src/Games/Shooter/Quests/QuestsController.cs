namespace Vrex.QUESTS;

/// <summary>Keeps a scene's quests and the diary, and looks up the ones in the other.</summary>
public class QuestsController : StaticBehaviour, IQuestsController
{
    /// <summary>Of two with one id the later counts.</summary>
    public Quest[] quests = [];

    readonly Diary diary = new();

    public override StaticType StaticType => StaticType.QuestsController;

    public void Swith(int id) => diary.Switch(id);

    public void Complete(int id) => diary.Complete(id);

    public List<Quest> GetAvailable() => LookUp(diary.Available);

    public List<Quest> GetCurrent() => LookUp(diary.Current);

    public List<Quest> GetCompleted() => LookUp(diary.Completed);

    /// <summary>Unlike other services it goes with its scene.</summary>
    protected override void OnCreated() => SaveInstance();

    List<Quest> LookUp(List<int> ids) => [.. ids.Select(id => Array.FindLast(quests, quest => quest.ID == id)).OfType<Quest>()];
}

/// <summary>Knows the quests, and how far the player is with them.</summary>
public interface IQuestsController : IStatic
{
    /// <summary>Follows the quest, or stops following it.</summary>
    void Swith(int id);
    void Complete(int id);
    List<Quest> GetAvailable();
    List<Quest> GetCurrent();
    List<Quest> GetCompleted();
}
