namespace Vrex.CONSOLE;

/// <summary>Window of the console: draws the history, the input line and the suggestions.</summary>
sealed class ConsoleWindow(RealtimeConsole console)
{
    const string Field = "Cheat";
    const float TitleHeight = 20, LeastOffersWidth = 150;

    /// <summary>Height of one line of the history, and of everything else in its part of the window, in pixels.</summary>
    const int LineHeight = 14, Margins = 48;

    readonly CommandLine line = new([.. console.KnownCommands]);

    /// <summary>Number of history lines that fit into the window.</summary>
    internal static int HistoryCount => ((int)LogHeight - Margins) / LineHeight + 1;

    static float Width => Display.Size.X;
    static float LogHeight => MathF.Floor(Display.Size.Y / 4);

    internal void Draw()
    {
        DebugGui.Focused = Field;
        DebugGui.Window(new(5, 5, Width - 10, LogHeight + 35), $"Realtime Console {console.version}", DrawContent);
        if (line.Suggestions.Count == 0) return;
        var height = line.Suggestions.Count * console.hintHeight;
        var width = Math.Max(Width / 8, LeastOffersWidth);
        DebugGui.Window(new(15, LogHeight + 45, width, height + console.hintHeightAdditional), "HINTS", () => DebugGui.Label(new(12, TitleHeight, width, height), SuggestionsText));
    }

    internal void Clear() => line.Clear();

    string SuggestionsText => string.Join('\n', line.Suggestions.Select((offer, i) => i == line.SuggestionIndex ? offer.FormatString("color:yellow") : offer));

    void DrawContent()
    {
        DebugGui.Label(new(5, TitleHeight, Width - 20, LogHeight - TitleHeight - 2), string.Join('\n', console.History), TextAlign.BottomLeft);
        line.Text = DebugGui.TextField(new(5, LogHeight, Width - 215, 30), Field, line.Text);
        if (DebugGui.Button(new(Width - 205, LogHeight, 95, 30), "Send") || IsStruck(Key.Enter) || IsStruck(Key.KpEnter)) Send();
        if (IsStruck(Key.Tab)) line.Complete();
        if (IsStruck(Key.Up)) line.BrowseHistory(-1);
        if (IsStruck(Key.Down)) line.BrowseHistory(1);
        if (DebugGui.Button(new(Width - 110, LogHeight, 95, 30), "Close")) console.Switch();
    }

    void Send()
    {
        if (line.Submit() is not "" and var command) console.CheckForCheats(command);
    }

    static bool IsStruck(Key key) => InputState.WentDownOrRepeated(key);
}
