namespace Vrex;

/// <summary>All quests of a game, in one list for each class.</summary>
public class ReferenceQuests : ReferenceCollection
{
    public List<ReferenceQuestUnit> itemsUnit = [];
    public List<ReferenceQuestRating> itemsRating = [];
    public List<ReferenceQuestAds> itemsAds = [];
    public List<ReferenceQuestMerge> itemsMerge = [];
    public List<ReferenceQuestLong> itemsLong = [];
    public List<ReferenceQuestRank> itemsRank = [];

    /// <summary>Resource quests. They can't be created from a dictionary, so <see cref="Save"/> leaves them unchanged.</summary>
    public List<ReferenceQuestResourceRandomized> itemsResource = [];

    public override List<IReference> Items => [.. itemsAds, .. itemsMerge, .. itemsRating, .. itemsUnit, .. itemsLong, .. itemsRank, .. itemsResource];

    public override void Save(List<IReference> items)
    {
        itemsUnit = [.. items.OfType<ReferenceQuestUnit>()];
        itemsRating = [.. items.OfType<ReferenceQuestRating>()];
        itemsAds = [.. items.OfType<ReferenceQuestAds>()];
        itemsMerge = [.. items.OfType<ReferenceQuestMerge>()];
        itemsLong = [.. items.OfType<ReferenceQuestLong>()];
        itemsRank = [.. items.OfType<ReferenceQuestRank>()];
        base.Save(items);
    }

    /// <summary>
    /// Returns the dictionary form of a new unit quest, based on the last quest. It asks for the next ship without a quest:
    /// every third ship, from the fourth on.
    /// </summary>
    public override Dictionary<string, object?>? NewItem()
    {
        if (Items is not [.., var last]) return null;
        var ship = 3 * itemsUnit.Count + 4;
        var id = $"quests.unit0{ship:00}";
        return new(last.Serialize()) { ["id"] = id, ["unitId"] = $"units.ship0{ship:00}", ["name"] = id + ".name" };
    }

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
