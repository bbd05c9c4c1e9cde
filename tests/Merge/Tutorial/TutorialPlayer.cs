namespace Merge.Tests;

/// <summary>Simulated player who does only what the tutorial shows.</summary>
static class TutorialPlayer
{
    const string Overlay = "UI/Windows/Tutorial";

    /// <summary>Taps or drags as the hand shows, continues a speech, or waits for the end of an ad.</summary>
    public static void DoAsShown()
    {
        if (Scene.FindComponent<HouseAd>() != null) Play.Wait(1);
        else if (Seen($"{Overlay}/Speech/Column/Bubble/Next") is { } next) Listen(next);
        else if (Seen($"{Overlay}/Hand") is { } hand) Copy(hand.Transform);
        Play.Wait(0.5);
    }

    /// <summary>Waits for the end of a speech and continues it, unless a window has opened meanwhile.</summary>
    static void Listen(SceneObject next)
    {
        while (Seen($"{Overlay}/Speech/Column/Bubble/Label")?.Get<Label>()!.Text.Contains("<color") == true) Play.Wait(0.1);
        if (next.ActiveInScene) Play.Tap(next.Path);
    }

    /// <summary>Repeats the movement of the hand. A jump marks the end of the movement and its new start.</summary>
    static void Copy(Transform hand)
    {
        var ways = new List<Vector2>();
        for (var i = 0; i < 100 && hand.Object.ActiveInScene; i++)
        {
            ways.Add(new(hand.Position.X, hand.Position.Y));
            Play.Frames(1);
        }
        if (!hand.Object.ActiveInScene) return;
        var palm = hand.PointToWorld(new(0, hand.Area.Min.Y * 0.75f, 0));
        Assert.True(palm.Y > 0, $"Only the fingertip is seen: the palm is at {palm}.");
        var jump = Enumerable.Range(1, ways.Count - 1).MaxBy(i => Vector2.Distance(ways[i], ways[i - 1]));
        if (Vector2.Distance(ways[jump], ways[jump - 1]) < 100) Play.Tap(ways[^1]);
        else Play.Drag(ways[jump], ways[jump - 1]);
    }

    static SceneObject? Seen(string path) => Scene.Find(path) is { ActiveInScene: true } thing ? thing : null;
}
