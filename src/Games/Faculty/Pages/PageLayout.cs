using System.Text;
using System.Text.RegularExpressions;

namespace ZuTools;

/// <summary>
/// Finds where the pictures, links and separators of one page go, by laying its text out on a box's hidden label with a
/// marker for each block. Markers are known by their places, so the text itself may hold any character.
/// </summary>
sealed partial class PageLayout
{
    public const string Marker = "|";
    public const char Separator = '-';

    /// <summary>How far below the top of its line a picture and a separator are noted, and what a link is taller than its letters.</summary>
    const int ImageDrop = 2, SeparatorDrop = 6, LinkMargin = 4;

    readonly ZuTextBox box;
    readonly List<Block> blocks = [];
    readonly int bar, space;
    string text;
    TextLine[] lines = [];

    /// <param name="plain">The text without its blocks.</param>
    public PageLayout(ZuTextBox box, string plain, List<ZuTextBoxCommand> commands)
    {
        this.box = box;
        (bar, space) = (box.GetTextLength(Marker), box.GetTextLength(" "));
        var marked = new StringBuilder(plain);
        foreach (var command in commands)
        {
            var at = command.pos + marked.Length - plain.Length;
            var shown = (command.HasImage ? box.SpacesInImage(1) : Marker) + command.text;
            marked.Insert(at, shown);
            blocks.Add(new(command, at, shown.Length));
        }
        text = marked.ToString();
    }

    public ZuTextBoxPage Fill(ZuTextBoxPage page)
    {
        do lines = box.LinesOf(text);
        while (MoveMarkerThatDoesNotFit());
        var inline = blocks.FindAll(block => !IsSeparator(block));
        return page.SetText(ShownText())
            .SetImages(inline.ConvertAll(block => new ZuTextBoxImage(block.Command.image, new(MiddleOfImage(block), ImageDrop - TopOf(block)))))
            .SetLinks([.. inline.Where(block => block.Command.HasLink).SelectMany(LinksOf)])
            .SetSeparators([.. blocks.Where(IsSeparator).Select(block => (int)(SeparatorDrop - TopOf(block)))]);
    }

    /// <summary>One that begins its line has nowhere better to go.</summary>
    bool MoveMarkerThatDoesNotFit()
    {
        var first = blocks.FindIndex(block => !IsSeparator(block) && !BeginsLine(block) && (SticksOut(block) || LosesCaption(block)));
        if (first < 0) return false;
        text = text.Insert(blocks[first].At, "\n");
        for (var i = first; i < blocks.Count; i++) blocks[i] = blocks[i] with { At = blocks[i].At + 1 };
        return true;
    }

    bool SticksOut(Block block) => MiddleOfImage(block) + box.ImageSize / 2 > box.TextWidth;

    /// <summary>The room for a picture is made of spaces, at which a line may end.</summary>
    bool LosesCaption(Block block) =>
        block.Command.HasImage && HasLetters(block.Caption, block.End) && !HasLetters(block.Caption, EndOf(LineOf(block.At)));

    /// <summary>A rectangle for each line that the link is in, its first line last.</summary>
    IEnumerable<ZuTextBoxLink> LinksOf(Block block)
    {
        var first = LineOf(block.At);
        var command = block.Command;
        var rest = lines.Index().Skip(first + 1).Where(line => HasLetters(line.Item.First, Math.Min(block.End, EndOf(line.Index)))).ToList();
        foreach (var (index, line) in rest) yield return Link(0, line.Top, WidthOfWords(line.First, Math.Min(block.End, EndOf(index))));
        var picture = command.HasImage ? box.TextSize : 0;
        var width = rest.Count > 0 ? Math.Max(picture, WidthOfWords(block.At, EndOf(first))) : picture + box.GetTextLength(command.text) + space;
        yield return Link(LeftOf(block) - 1, TopOf(block), width);

        ZuTextBoxLink Link(float left, float top, float wide) => new(command.link, new(left, -top), new(wide, box.TextSize + box.linkOversize + LinkMargin));
    }

    /// <summary>Without its markers a line has room for more, so each is made to end where it ended with them.</summary>
    string ShownText()
    {
        var hidden = blocks.SelectMany(block => Enumerable.Range(block.At, IsSeparator(block) ? 2 : 1)).ToHashSet();
        var wraps = lines.Skip(1).Select(line => line.First).Where(first => text[first - 1] != '\n').ToHashSet();
        var shown = new StringBuilder();
        for (var i = 0; i < text.Length; i++)
        {
            if (wraps.Contains(i)) shown.Append('\n');
            if (!hidden.Contains(i)) shown.Append(text[i]);
        }
        return shown.ToString();
    }

    bool IsSeparator(Block block) => text.AsSpan(block.At + Marker.Length) is [Separator, ..];
    bool BeginsLine(Block block) => block.At == 0 || text[block.At - 1] == '\n' || !HasLetters(lines[LineOf(block.At)].First, block.At);
    bool HasLetters(int from, int to) => from < to && Tags().Replace(text[from..to], "") != "";

    int LineOf(int character) => Array.FindLastIndex(lines, line => line.First <= character);
    int EndOf(int line) => line + 1 < lines.Length ? lines[line + 1].First : text.Length;
    float TopOf(Block block) => lines[LineOf(block.At)].Top;
    int MiddleOfImage(Block block) => LeftOf(block) + box.ImageSize / 2 + space / 2;

    /// <summary>In the shown text, which lacks the markers before it.</summary>
    int LeftOf(Block block)
    {
        var start = lines[LineOf(block.At)].First;
        return box.GetTextLength(Piece(start, block.At)) - bar * blocks.Count(other => other.At >= start && other.At < block.At);
    }

    int WidthOfWords(int from, int to) => box.GetTextLength(Piece(from, from + text.AsSpan(from, to - from).TrimEnd().Length));

    /// <summary>A piece of the text amid all tags of the rest: a tag without its other half would be measured as letters.</summary>
    string Piece(int from, int to) => TagsIn(text[..from]) + text[from..to] + TagsIn(text[to..]);

    static string TagsIn(string part) => string.Concat(Tags().Matches(part).Select(tag => tag.Value));

    [GeneratedRegex(@"</?(b|i|color|size)(=[^<>\s]*)?>")]
    private static partial Regex Tags();

    /// <summary>A command as it stands in the marked text: from its marker to the end of its caption.</summary>
    readonly record struct Block(ZuTextBoxCommand Command, int At, int Length)
    {
        public int Caption => End - Command.text.Length;
        public int End => At + Length;
    }
}
