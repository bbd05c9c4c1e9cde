namespace Vrex;

/// <summary>All quests of a game.</summary>
public class ReferenceQuests : ReferenceList<ReferenceQuest>
{
    public override IReference? CreateItem(Dictionary<string, object?> dictionary)
    {
        var type = dictionary.Extract<string>("questType");
        ReferenceQuest? quest = type switch
        {
            "quest.unit" => new ReferenceQuestUnit(),
            "quest.ads" => new ReferenceQuestAds(),
            "quest.merge" => new ReferenceQuestMerge(),
            "quest.rating" => new ReferenceQuestRating(),
            "quest.long" => new ReferenceQuestLong(),
            "quest.rank" => new ReferenceQuestRank(),
            _ => null,
        };
        Log.Info($"Create quest: {dictionary.Extract<string>("id")}");
        if (quest is null) Log.Error($"There is no kind of quest '{type}'");
        quest?.Deserealize(dictionary);
        return quest;
    }
}
