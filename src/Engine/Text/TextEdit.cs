namespace Engine;

/// <summary>A line of text under the hands of a writer: its cursor, its selection, and what may go in.</summary>
sealed class TextEdit
{
    /// <summary>Where the selection began; at the cursor there is none.</summary>
    int anchor;

    internal string Text { get; private set; } = "";
    internal int Cursor { get; private set; }

    /// <summary>In characters; 0 sets no limit.</summary>
    internal int MaxLength { get; set; }
    internal bool DigitsOnly { get; set; }

    internal int SelectionStart => Math.Min(Cursor, anchor);
    internal int SelectionEnd => Math.Max(Cursor, anchor);
    internal string Selection => Text[SelectionStart..SelectionEnd];

    /// <summary>Takes the place of the whole text.</summary>
    internal void Set(string text)
    {
        SelectAll();
        Insert(text);
    }

    /// <summary>Takes the place of the selection.</summary>
    internal void Insert(string text)
    {
        var (before, after) = (Text[..SelectionStart], Text[SelectionEnd..]);
        text = string.Concat(text.Where(letter => DigitsOnly ? char.IsAsciiDigit(letter) : !char.IsControl(letter)));
        var room = MaxLength - before.Length - after.Length;
        if (MaxLength > 0 && text.Length > room) text = text[..WholeLetters(text, Math.Max(room, 0))];
        Text = before + text + after;
        Move(before.Length + text.Length);
    }

    internal void Move(int to, bool selecting = false)
    {
        Cursor = Math.Clamp(to, 0, Text.Length);
        if (!selecting) anchor = Cursor;
    }

    internal void SelectAll() => (anchor, Cursor) = (0, Text.Length);

    /// <summary>One letter or word to the left (-1) or right (1); from a selection, to its end on that side.</summary>
    internal void Step(int way, bool word, bool selecting)
    {
        if (selecting || word || anchor == Cursor) Move(Next(way, word), selecting);
        else Move(way < 0 ? SelectionStart : SelectionEnd);
    }

    /// <summary>Deletes the selection, or else the letter or word on that side.</summary>
    internal void Delete(int way, bool word)
    {
        if (anchor == Cursor) Move(Next(way, word), selecting: true);
        Insert("");
    }

    int Next(int way, bool word)
    {
        var at = Cursor + way;
        while (at > 0 && at < Text.Length && (char.IsLowSurrogate(Text[at]) || word && !BeginsWord(at))) at += way;
        return at;
    }

    bool BeginsWord(int at) => Text[at] != ' ' && Text[at - 1] == ' ';

    /// <summary>Some letters are two characters, and half of one is nothing.</summary>
    static int WholeLetters(string text, int length) => length > 0 && char.IsLowSurrogate(text[length]) ? length - 1 : length;
}
