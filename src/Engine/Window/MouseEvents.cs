using System.Numerics;

namespace Engine;

/// <summary>
/// Events of the mouse, as Linux and Windows report them. macOS reports only those of the buttons. The graphics library only keeps
/// the latest state. It loses a click that is over before the next look, such as each tap on a touch screen, and all but the last turn of
/// the wheel. It also loses the bends of a quick swipe, which only Linux reports: Windows itself keeps no movement but the latest.
/// </summary>
static class MouseEvents
{
    static readonly Queue<(Key? Button, bool IsDown, Vector2 Place)> waiting = [];
    static Vector2 wheel;

    static MouseEvents() => Game.Resetting += () =>
    {
        waiting.Clear();
        wheel = Vector2.Zero;
    };

    /// <summary>Whether the system reports all events. Elsewhere, the game asks the graphics library for the rest.</summary>
    internal static bool AreAvailable => OperatingSystem.IsWindows() || X11Events.Connection is not 0;

    /// <summary>Reports that a button was pressed or released, or that the pointer has moved.</summary>
    /// <param name="button">The button, or null for a movement.</param>
    /// <param name="place">Position of the pointer at that moment, from the window's upper left corner.</param>
    internal static void Add(Key? button, bool isDown, Vector2 place) => waiting.Enqueue((button, isDown, place));

    /// <summary>Reports that the wheel turned by some notches. Up and right are positive.</summary>
    internal static void AddWheel(float x, float y) => wheel += new Vector2(x, y);

    /// <summary>Takes the next press, release or movement.</summary>
    /// <returns>False if there is none.</returns>
    internal static bool TryDequeue(out (Key? Button, bool IsDown, Vector2 Place) next) => waiting.TryDequeue(out next);

    /// <summary>Returns the notches by which the wheel has turned since the last call.</summary>
    internal static Vector2 TakeWheel()
    {
        var taken = wheel;
        wheel = Vector2.Zero;
        return taken;
    }
}
