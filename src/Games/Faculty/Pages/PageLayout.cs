using System.Text;
using System.Text.RegularExpressions;

namespace ZuTools;

/// <summary>
/// Computes the positions of pictures, links and separators on a page. Lays the text out on the text box's hidden label, with a
/// marker for each block. Markers are tracked by position, so the text may contain any character.
/// </summary>
sealed partial class PageLayout
{
    /// <summary>Character that marks the position of a block while the text is measured.</summary>
    public const string Marker = "|";

    /// <summary>Markup of a separator.</summary>
    public const char Separator = '-';

    /// <summary>Distances from the top of a line to the position of a picture and of a separator.</summary>
    const int ImageDrop = 2, SeparatorDrop = 6;

    /// <summary>Height of a link in addition to the text size.</summary>
    const int LinkMargin = 4;

    readonly ZuTextBox box;
    readonly List<Block> blocks = [];

    /// <summary>Widths of a marker and of a space.</summary>
    readonly int markerWidth, spaceWidth;

    /// <summary>Text with markers and with the line breaks that were added for blocks that did not fit.</summary>
    string text;

    TextLine[] lines = [];

    /// <param name="plain">Text without blocks.</param>
    public PageLayout(ZuTextBox box, string plain, List<ZuTextBoxCommand> commands)
    {
        this.box = box;
        (markerWidth, spaceWidth) = (box.GetTextLength(Marker), box.GetTextLength(" "));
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

    /// <summary>Writes the text and the positions of all blocks to the page.</summary>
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

    /// <summary>
    /// Moves the first marker that does not fit to a new line. Returns false if there is none. A marker at the start of its
    /// line stays there.
    /// </summary>
    bool MoveMarkerThatDoesNotFit()
    {
        var first = blocks.FindIndex(block => !IsSeparator(block) && !BeginsLine(block) && (SticksOut(block) || LosesCaption(block)));
        if (first < 0) return false;
        text = text.Insert(blocks[first].At, "\n");
        for (var i = first; i < blocks.Count; i++) blocks[i] = blocks[i] with { At = blocks[i].At + 1 };
        return true;
    }

    bool SticksOut(Block block) => MiddleOfImage(block) + box.ImageSize / 2 > box.TextWidth;

    /// <summary>Whether a line ends between a picture and its caption. It may, as the space for the picture consists of space characters.</summary>
    bool LosesCaption(Block block) =>
        block.Command.HasImage && HasLetters(block.Caption, block.End) && !HasLetters(block.Caption, EndOf(LineOf(block.At)));

    /// <summary>Returns a rectangle for each line that the link covers, the first line last.</summary>
    IEnumerable<ZuTextBoxLink> LinksOf(Block block)
    {
        var first = LineOf(block.At);
        var command = block.Command;
        var rest = lines.Index().Skip(first + 1).Where(line => HasLetters(line.Item.First, Math.Min(block.End, EndOf(line.Index)))).ToList();
        foreach (var (index, line) in rest) yield return Link(0, line.Top, WidthOfWords(line.First, Math.Min(block.End, EndOf(index))));
        var picture = command.HasImage ? box.TextSize : 0;
        var width = rest.Count > 0 ? Math.Max(picture, WidthOfWords(block.At, EndOf(first))) : picture + box.GetTextLength(command.text) + spaceWidth;
        yield return Link(LeftOf(block) - 1, TopOf(block), width);

        ZuTextBoxLink Link(float left, float top, float wide) => new(command.link, new(left, -top), new(wide, box.TextSize + box.linkOversize + LinkMargin));
    }

    /// <summary>
    /// Returns the text without markers. Adds the line breaks explicitly, since the lines would have space for more words
    /// without the markers.
    /// </summary>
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
    int MiddleOfImage(Block block) => LeftOf(block) + box.ImageSize / 2 + spaceWidth / 2;

    /// <summary>Returns the left edge of a block in the text without markers.</summary>
    int LeftOf(Block block)
    {
        var start = lines[LineOf(block.At)].First;
        return box.GetTextLength(Piece(start, block.At)) - markerWidth * blocks.Count(other => other.At >= start && other.At < block.At);
    }

    int WidthOfWords(int from, int to) => box.GetTextLength(Piece(from, from + text.AsSpan(from, to - from).TrimEnd().Length));

    /// <summary>Returns a part of the text together with all tags outside it. An incomplete pair of tags would be measured as letters.</summary>
    string Piece(int from, int to) => TagsIn(text[..from]) + text[from..to] + TagsIn(text[to..]);

    static string TagsIn(string part) => string.Concat(Tags().Matches(part).Select(tag => tag.Value));

    [GeneratedRegex(@"</?(b|i|color|size)(=[^<>\s]*)?>")]
    private static partial Regex Tags();

    /// <summary>A block in the text with markers, from its marker to the end of its caption.</summary>
    readonly record struct Block(ZuTextBoxCommand Command, int At, int Length)
    {
        /// <summary>Position at which the caption begins.</summary>
        public int Caption => End - Command.text.Length;

        /// <summary>Position behind the last character of the caption.</summary>
        public int End => At + Length;
    }
}
