using Vrex;

namespace Framework.Tests.Model;

public class RecordsTests
{
    class Gem : Reference
    {
        public Gem(string id, long order)
        {
            this.id = id;
            Order = order;
            type = ReferenceType.Resources;
        }

        public Gem(Dictionary<string, object?> dictionary) : base(dictionary) { }
    }

    class Gems(params List<Gem> gems) : ReferenceCollection
    {
        public override List<IReference> Items => [.. gems];
        public override IReference CreateItem(Dictionary<string, object?> dictionary) => new Gem(dictionary);

        public override void Save(List<IReference> items)
        {
            gems = items.ConvertAll(item => (Gem)item);
            base.Save(items);
        }
    }

    class OwnedGems(Gems gems) : DataCollection(gems)
    {
        public override ReferenceType ReferenceType => ReferenceType.Resources;
        public override Data Create(IReference record) => new(FreeId, record);
        public override Data Create(Dictionary<string, object?> dictionary) => new(dictionary);
    }

    class GemCounter : Component
    {
        public int Updates { get; private set; }

        public void Update() => Updates++;
    }

    [Fact]
    public void DestroyedComponentsDropOutOfTheListeners()
    {
        using var game = new Play();
        var owned = new OwnedGems(new Gems(new Gem("ruby", 1)));
        owned.Load(null);
        var ruby = owned.Items[0];
        var (destroyed, alive) = (new SceneObject("destroyed").Add<GemCounter>(), new SceneObject("alive").Add<GemCounter>());
        foreach (var counter in (GemCounter[])[destroyed, alive])
        {
            ruby.OnChangedItem += counter.Update;
            owned.OnChangedCollection += counter.Update;
        }

        destroyed.Object.Destroy();
        Play.Frames(1);
        ruby.Send();
        Assert.Equal((0, 2), (destroyed.Updates, alive.Updates));
        Assert.DoesNotContain(destroyed, owned.OnChangedCollection!.GetInvocationList().Select(listener => listener.Target));
    }

    [Fact]
    public void ACollectionIsSortedAgainAfterAChange()
    {
        var gems = new Gems(new("ruby", 3), new("opal", 1));
        Assert.Equal(["opal", "ruby"], gems.ItemsSorted.Select(gem => gem.Id));

        gems.Update(new Gem("jade", 2).Serialize());
        Assert.Equal(["opal", "jade", "ruby"], gems.ItemsSorted.Select(gem => gem.Id));
        Assert.Equal(2, gems.GetRef<Gem>("jade")?.Order);

        gems.Remove("opal");
        Assert.Equal(["jade", "ruby"], gems.ItemsSorted.Select(gem => gem.Id));
    }

    [Fact]
    public void SavedItemsWithTheSameIdKeepTheirOwnRecords()
    {
        var gems = new Gems(new("ruby", 1), new("opal", 2), new("jade", 3));
        var saved = new Dictionary<string, object?>
        {
            ["items"] = new List<object?> { Saved("1", "opal"), Saved("1", "jade") },
        };

        var owned = new OwnedGems(gems);
        owned.Load(saved);

        Assert.Equal(["jade", "opal", "ruby"], owned.Items.Select(item => item.ReferenceId).Order());
        Assert.Equal(3, owned.DictionaryId.Count);
        Assert.Equal("opal", owned.DictionaryId["1"].ReferenceId);

        var again = new OwnedGems(gems);
        again.Load(owned.Serialize());
        Assert.Equal(owned.Items.Select(item => (item.Id, item.ReferenceId)), again.Items.Select(item => (item.Id, item.ReferenceId)));
    }

    [Fact]
    public void AfterRemovingOneOfTwoItemsOfARecordTheOtherIsFound()
    {
        var owned = new OwnedGems(new(new Gem("ruby", 1)));
        owned.Add("ruby");
        owned.Add("ruby");
        owned.Remove();

        Assert.Same(owned.Items[0], owned.GetItem<Data>("ruby"));
        owned.Add("ruby");
        Assert.Equal(["0", "1"], owned.Items.Select(item => item.Id));
    }

    [Fact]
    public void OnlyItemsWhoseRecordIsGoneAreRemovedFromTheFile()
    {
        var saved = new OwnedGems(new(new("ruby", 1), new("opal", 2)));
        saved.Init();

        Assert.Equal(["opal"], Reread(new Gems(new Gem("opal", 2))));
        Assert.Equal(["ruby", "opal"], Reread(new Gems()));

        IEnumerable<object?> Reread(Gems gems)
        {
            var owned = new OwnedGems(gems);
            owned.Load(saved.Serialize());
            return ((List<object?>)owned.Serialize()["items"]!).Select(item => ((Dictionary<string, object?>)item!)["refId"]);
        }
    }

    [Fact]
    public void ARecordDerivesMissingValuesOnceWhenRead()
    {
        var unit = (ReferenceUnit)new ReferenceUnits().CreateItem(new() { ["id"] = "units.ship005", ["level"] = 5L })!;
        Assert.Equal([(1.5f, 1.5f), (56, 56)], unit.Settings.List.Select(setting => (setting.value.current, setting.value.max)));
    }

    [Fact]
    public void AChangedItemMarksItsCollectionAsChanged()
    {
        var owned = new OwnedGems(new(new Gem("ruby", 1)));
        owned.Init();
        Assert.False(owned.Changed);

        owned.GetItem<Data>("ruby")!.Send();
        Assert.True(owned.Changed);
    }

    [Fact]
    public void AGameCanAddAndReplaceCommonRecords()
    {
        using var play = new Play(("mine.json", """
            { "use": "Prefabs/Services/ReferencesContainer",
              "ReferencesContainerBase": { "more": { "longs": [{ "id": "longs.kites" }, { "id": "longs.ads.freq", "defaultValue": 9 }] } } }
            """));
        ContentFolder.MountCommon();
        Resources.Load<Template>("mine")!.Create();

        var numbers = ExtensionsBase.GetRefs<ReferenceLongs>(ReferenceType.Longs)!;
        var common = Resources.Load<ContentData>("records/usual-longs")!.Read<ReferenceLongs>();
        Assert.Equal(common.items.Select(number => number.Id).Append("longs.kites").Order(), numbers.items.Select(number => number.Id).Order());
        Assert.Equal(9, numbers.GetRef<ReferenceLong>("longs.ads.freq")!.defaultValue);
        Assert.Empty(play.Errors);
    }

    static Dictionary<string, object?> Saved(string id, string record) =>
        new() { ["id"] = id, ["refId"] = record, ["type"] = (long)ReferenceType.Resources };
}
