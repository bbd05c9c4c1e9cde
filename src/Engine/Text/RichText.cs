using System.Globalization;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Text with formatting tags: &lt;b&gt;, &lt;i&gt;, &lt;size=40&gt; and &lt;color=red&gt; or &lt;color=#rrggbbaa&gt;,
/// each closed by &lt;/...&gt;. Tags can be nested. Anything that is no complete pair of tags is shown as text.
/// </summary>
public static class RichText
{
    const char Joiner = '\u2060';
    const float LargestSize = 400;

    /// <summary>Returns a text whose tags are shown as text, for including names that players type in rich text.</summary>
    public static string Escape(string text) => text.Replace("<", "<" + Joiner);

    /// <summary>Returns the text without its formatting tags.</summary>
    public static string StripTags(string text)
    {
        var runs = new List<TextRun>();
        Split(text, default, runs);
        return string.Concat(runs.Select(run => text.Substring(run.Start, run.Length)));
    }

    /// <summary>Splits a text into runs of uniform formatting, leaving out the tags.</summary>
    /// <param name="look">Formatting of text outside all tags.</param>
    internal static void Split(string text, TextRun look, List<TextRun> runs) => Split(text, 0, text.Length, look, runs);

    static void Split(string text, int start, int end, TextRun look, List<TextRun> runs)
    {
        for (var at = start; (at = text.IndexOf('<', at, end - at)) >= 0;)
        {
            if (!ReadTag(text.AsSpan(at, end - at), look, out var tag, out var inside)
                || FindClose(text, at + tag.Length, end, tag.Name) is not { } close
                || !RuntimeHelpers.TryEnsureSufficientExecutionStack())
            {
                at++;
                continue;
            }
            Add(start, at, look, runs);
            Split(text, at + tag.Length, close, inside, runs);
            start = at = close + tag.Name.Length + "</>".Length;
        }
        Add(start, end, look, runs);
    }

    static void Add(int start, int end, TextRun look, List<TextRun> runs)
    {
        if (end > start) runs.Add(look with { Start = start, Length = end - start });
    }

    readonly ref struct Tag(ReadOnlySpan<char> name, int length)
    {
        internal readonly ReadOnlySpan<char> Name = name;
        internal readonly int Length = length;
    }

    /// <summary>Reads the opening tag at the start of a text.</summary>
    /// <param name="look">Formatting around the tag.</param>
    /// <param name="inside">Formatting within the tag.</param>
    static bool ReadTag(ReadOnlySpan<char> text, TextRun look, out Tag tag, out TextRun inside)
    {
        tag = default;
        inside = look;
        var end = text.IndexOf('>');
        if (end < 0) return false;
        var equals = text[..end].IndexOf('=');
        tag = new(text[1..(equals < 0 ? end : equals)], end + 1);
        var value = equals < 0 ? [] : text[(equals + 1)..end];
        switch (tag.Name)
        {
            case "b" when equals < 0: inside = look with { Bold = true }; return true;
            case "i" when equals < 0: inside = look with { Italic = true }; return true;
            case "color" when Color.TryParse(value, out var color): inside = look with { Color = color }; return true;
            case "size" when float.TryParse(value, CultureInfo.InvariantCulture, out var size) && size is > 0 and <= LargestSize:
                inside = look with { Size = size };
                return true;
            default: return false;
        }
    }

    /// <summary>
    /// Returns the position of the closing tag that belongs to an opening tag before
    /// <paramref name="at"/>, or null. Skips nested tags with the same name.
    /// </summary>
    static int? FindClose(string text, int at, int end, ReadOnlySpan<char> name)
    {
        for (var open = 1; (at = text.IndexOf('<', at, end - at)) >= 0; at++)
        {
            var rest = text.AsSpan(at + 1, end - at - 1);
            if (Begins(rest, name, "=>")) open++;
            else if (rest is ['/', ..] && Begins(rest[1..], name, ">") && --open == 0) return at;
        }
        return null;
    }

    static bool Begins(ReadOnlySpan<char> text, ReadOnlySpan<char> name, string followers) =>
        text.Length > name.Length && text.StartsWith(name, StringComparison.Ordinal) && followers.Contains(text[name.Length]);
}
