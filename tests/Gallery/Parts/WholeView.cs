namespace Gallery;

/// <summary>Makes its canvas fit the whole layout into a window of any shape.</summary>
public sealed class WholeView : Component
{
    protected override void OnFrame()
    {
        var canvas = Get<Canvas>()!;
        var room = Display.Size / canvas.ReferenceSize;
        canvas.Match = room.X < room.Y ? 0 : 1;
    }
}
