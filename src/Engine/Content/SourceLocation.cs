namespace Engine;

/// <summary>A place in a content file, to lead a reader of the log to it.</summary>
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

    /// <summary>In a text that a program wrote, not a person: an enumeration may stand as its number, and a mistake spoils the whole.</summary>
    internal bool IsSaved { get; init; }

    public SourceLocation In(string key) => new(this, above == null ? ": " + key : "." + key);
    public SourceLocation At(int index) => new(this, $"[{index}]");
    public override string ToString() => above + step;
}

/// <summary>A content file says something that can't be: where, and what was expected.</summary>
public sealed class ContentException(SourceLocation sourceLocation, string message) : Exception($"{sourceLocation}: {message}");
