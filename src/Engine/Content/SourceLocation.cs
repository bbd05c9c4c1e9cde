namespace Engine;

/// <summary>A position in a content file for error messages, such as "ships.json: list[2].speed".</summary>
public sealed class SourceLocation
{
    readonly SourceLocation? above;
    readonly string step;

    public SourceLocation(string file) => step = file;

    SourceLocation(SourceLocation above, string step)
    {
        this.above = above;
        this.step = step;
        IsSaved = above.IsSaved;
    }

    /// <summary>
    /// Whether the text was saved by the program, not written by a person. Then
    /// enumeration values can be numbers, and a mistake in a record or list makes the whole text invalid.
    /// </summary>
    internal bool IsSaved { get; init; }

    /// <summary>Returns the position of a property within this one.</summary>
    public SourceLocation Property(string key) => new(this, above == null ? ": " + key : "." + key);

    /// <summary>Returns the position of a list item within this one.</summary>
    public SourceLocation Item(int index) => new(this, $"[{index}]");
    public override string ToString() => above + step;
}

/// <summary>Thrown when a content file contains something invalid. The message starts with the position in the file.</summary>
public sealed class ContentException(SourceLocation sourceLocation, string message) : Exception($"{sourceLocation}: {message}")
{
    /// <summary>Whether the cause is another file that can't be read. That file has been logged, so this exception isn't.</summary>
    internal bool IsConsequence { get; init; }
}
