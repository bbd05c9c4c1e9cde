namespace Merge.Tests.Board;

public sealed class DragAndDropTests : IDisposable
{
    readonly MergeGame game = new();
    readonly List<string> heard = [];

    public DragAndDropTests() => Controller.OnSetDraggable = thing => heard.Add(thing == null ? "nothing" : $"{thing}");

    static IDragAndDropController Controller => BoardServices.DragAndDrop!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void ADroppedObjectIsNotifiedBeforeItsTarget()
    {
        var ship = new StubDraggable("ship", heard);
        Controller.StartDragObject(ship);
        Controller.EndDragObject(new StubDraggable("other", heard));
        Controller.DropObject(new StubDraggable("cell", heard));
        Controller.DropObject(null);
        Assert.Equal(["ship", "ship dropped", "ship on cell", "nothing", "nothing"], heard);
        Assert.Equal(3, game.Heard.Count(message => message.Message == Message.DragEvent));
    }

    sealed class StubDraggable(string name, List<string> heard) : IDraggableObject, IDroppableObject
    {
        public Picture? Icon => null;
        public DraggableObjectType Type => DraggableObjectType.Unit;
        public void OnStartDragObject() { }
        public void OnDropObject() => heard.Add($"{name} dropped");
        public void OnDropObject(IDraggableObject draggable) => heard.Add($"{draggable} on {name}");
        public override string ToString() => name;
    }
}
