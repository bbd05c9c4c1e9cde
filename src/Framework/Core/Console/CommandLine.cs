namespace Vrex.CONSOLE;

/// <summary>Input line of the console. Completes known commands and recalls earlier ones.</summary>
/// <param name="known">Commands for completion, in lower case.</param>
sealed class CommandLine(IReadOnlyCollection<string> known)
{
    readonly List<string> earlier = [];

    /// <summary>Position of the recalled command in <see cref="earlier"/>.</summary>
    int recalled;

    /// <summary>Text being typed. Setting it updates the suggestions.</summary>
    internal string Text
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Suggestions = value == "" ? [] : [.. known.Where(command => command.StartsWith(value, StringComparison.Ordinal)).Distinct()];
            SuggestionIndex = -1;
        }
    } = "";

    /// <summary>Known commands that begin with the typed text.</summary>
    internal IReadOnlyList<string> Suggestions { get; private set; } = [];

    /// <summary>Position of the suggestion used last, or -1.</summary>
    internal int SuggestionIndex { get; private set; } = -1;

    /// <summary>Replaces the text by the next suggestion.</summary>
    internal void Complete()
    {
        if (Suggestions.Count == 0) return;
        var offers = Suggestions;
        var next = (SuggestionIndex + 1) % Suggestions.Count;
        Text = offers[next];
        Suggestions = offers;
        SuggestionIndex = next;
    }

    /// <summary>Replaces the text by an earlier command. Starts again at the other end of the list.</summary>
    /// <param name="direction">-1 for the previous command, 1 for the next one.</param>
    internal void BrowseHistory(int direction)
    {
        if (earlier.Count == 0) return;
        recalled += direction;
        if (recalled < 0) recalled = earlier.Count - 1;
        if (recalled >= earlier.Count) recalled = 0;
        Text = earlier[recalled];
    }

    /// <summary>Clears the line, and returns and remembers its command.</summary>
    internal string Submit()
    {
        var command = Text;
        if (command != "") earlier.Add(command);
        Clear();
        return command;
    }

    internal void Clear()
    {
        Text = "";
        recalled = earlier.Count;
    }
}
