namespace Farm.Tests;

/// <summary>Tests that the records are complete and can be read and written.</summary>
public sealed class ConfigurationTests : IDisposable
{
    readonly FarmGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void EveryRecordHasAPictureAndTextsInEveryLanguage()
    {
        ReferenceType[] sold = [ReferenceType.PermatentBonuses, ReferenceType.Actions, ReferenceType.TimeWarps, ReferenceType.Purchases];
        var offers = sold.SelectMany(Records).ToList();
        var named = Records(ReferenceType.Plants).Concat(Records(ReferenceType.Quests)).ToList();
        string[] keys =
        [
            .. offers.SelectMany(offer => (string[])[offer.name.Replace("name", "title"), offer.name.Replace("name", "text")]),
            // The store uses the plain name of a product as its text key.
            .. named.Concat(Records(ReferenceType.Purchases)).Select(record => record.name),
            .. game.Farm.Tutorial.Reference!.steps.items.Select(step => step.id),
        ];
        var texts = Resources.LoadAll<ContentData>("texts").SelectMany(file => file.Read<Dictionary<string, Dictionary<string, string>>>()!).ToLookup(text => text.Key, text => text.Value);
        Assert.All(keys, key => Assert.Equal(8, Assert.Single(texts[key]).Count));
        Assert.All(offers.Concat(named).Where(record => record.icon != ""), record => Assert.NotNull(Resources.Load<Picture>(record.icon)));
    }

    [Theory]
    [InlineData(ReferenceType.Plants, "group rarity unlockState seedsDensity seedsAnimation seedsAnimationSpeed seedsAnimationPower fenceType harvestType soundHarvest seedsScale setup water")]
    [InlineData(ReferenceType.Silos, "delta period price levelUp")]
    [InlineData(ReferenceType.Slots, "price")]
    [InlineData(ReferenceType.Quests, "section requirement grades questType nextGradeOnComplete")]
    public void ARecordIsWrittenToADictionaryWithOrderedKeysAndReadBackUnchanged(ReferenceType type, string keys)
    {
        var records = ExtensionsBase.GetRefs<ReferenceCollection>(type)!;
        // The dictionary lacks the number of a plot, which is part of its discount's id. So only the first plot is read back unchanged.
        var record = type == ReferenceType.Slots ? records.Items[0] : records.Items[^1];
        var form = record.Serialize();
        Assert.Equal("id order type draw icon name prefab " + keys, string.Join(' ', form.Keys));
        Assert.Equal(JsonHelper.ToJSON(form), JsonHelper.ToJSON(records.CreateItem(form)!.Serialize()));
    }

    [Fact]
    public void SavingQuestRecordsAddsNewOnesAndReplacesThoseWithTheSameId()
    {
        ReferenceQuestResourceRandomized[] quests = [new() { id = "a" }, new() { id = "b" }, new() { id = "a" }, new() { id = "c" }];
        var records = new ReferenceQuestsFarm();
        records.Save([.. quests[..2]]);
        records.Save([.. quests[2..]]);
        Assert.Equal(quests[1..], records.Items);
    }

    static IEnumerable<Reference> Records(ReferenceType type) => ExtensionsBase.GetRefs<ReferenceCollection>(type)!.Items.Cast<Reference>();
}
