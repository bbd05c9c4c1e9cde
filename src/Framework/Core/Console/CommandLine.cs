namespace Vrex.CONSOLE;

/// <summary>The command that is being typed: it can be completed from those that are known, or be an earlier one again.</summary>
/// <param name="known">What it can be completed to, in small letters.</param>
sealed class CommandLine(IReadOnlyCollection<string> known)
{
    readonly List<string> earlier = [];
    int recalled;

    /// <summary>What is typed decides what is offered; what was put in by completion does not.</summary>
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

    internal IReadOnlyList<string> Suggestions { get; private set; } = [];

    /// <summary>The place of the offer that was taken last, or -1.</summary>
    internal int SuggestionIndex { get; private set; } = -1;

    /// <summary>Takes the next offer.</summary>
    internal void Complete()
    {
        if (Suggestions.Count == 0) return;
        var offers = Suggestions;
        var next = (SuggestionIndex + 1) % Suggestions.Count;
        Text = offers[next];
        Suggestions = offers;
        SuggestionIndex = next;
    }

    /// <summary>Goes through the earlier commands, -1 back and 1 on, round and round.</summary>
    internal void BrowseHistory(int direction)
    {
        if (earlier.Count == 0) return;
        recalled += direction;
        if (recalled < 0) recalled = earlier.Count - 1;
        if (recalled >= earlier.Count) recalled = 0;
        Text = earlier[recalled];
    }

    /// <summary>Hands out the command and remembers it.</summary>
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
