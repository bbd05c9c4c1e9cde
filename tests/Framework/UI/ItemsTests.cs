using Vrex;

namespace Framework.Tests.UI;

public sealed class ItemsTests : IDisposable
{
    readonly Play play = new(
        ("UI/Items/ItemType/ItemResource.json", """{ "Entry": {} }"""),
        ("UI/Items/ItemType/ItemTip.json", "{}"));

    public ItemsTests() => new SceneObject("Factory").Add<ItemsFactory>();
    public void Dispose() => play.Dispose();

    [Fact]
    public void VisibleRecordsAreShownInTheirOrder()
    {
        var records = new ReferenceResources
        {
            items = [Record("gems", 3), Record("gold", 1), Record("secret", 2, draw: false)],
        };
        var list = new SceneObject("List").Add<List>();
        Assert.Equal([("gold", 0), ("gems", 2)], list.Draw(records, UIItemType.ItemResource));
        Assert.Empty(play.Errors);

        Assert.Empty(list.Draw(records, UIItemType.ItemTip));
        Assert.Empty(list.Draw(records, UIItemType.ItemUnit));
        Assert.Contains("Factory: Path 'UI/Items/ItemType/ItemUnit' is not found", play.Errors);
    }

    static ReferenceResource Record(string id, int order, bool draw = true) => new() { id = id, Order = order, Draw = draw };

    sealed class List : UIBase
    {
        internal IEnumerable<(string, int)> Draw(ReferenceCollection records, UIItemType type) =>
            DrawItems<Entry>(Transform, records, type).Select(entry => entry.Shown);
    }

    public sealed class Entry : Component, IUIItem
    {
        internal (string, int) Shown { get; private set; }
        public UIItemType ItemType => UIItemType.ItemResource;
        public void Initialize(params object?[] parameters) => Shown = (parameters.Get<IReference>(0)!.Id, parameters.Get<int>(0));
        public void DestroySelf() => Object.Destroy();
    }
}
