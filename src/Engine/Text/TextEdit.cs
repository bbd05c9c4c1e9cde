namespace Engine;

/// <summary>An editable line of text with a cursor, a selection and limits for its content.</summary>
sealed class TextEdit
{
    /// <summary>Index of the character at which the selection began. If it equals the cursor, nothing is selected.</summary>
    int anchor;

    internal string Text { get; private set; } = "";

    /// <summary>Index of the character before which the cursor stands.</summary>
    internal int Cursor { get; private set; }

    /// <summary>Largest number of characters; 0 means no limit.</summary>
    internal int MaxLength { get; set; }
    internal bool DigitsOnly { get; set; }

    internal int SelectionStart => Math.Min(Cursor, anchor);
    internal int SelectionEnd => Math.Max(Cursor, anchor);
    internal string Selection => Text[SelectionStart..SelectionEnd];

    /// <summary>Replaces the whole text.</summary>
    internal void Set(string text)
    {
        SelectAll();
        Insert(text);
    }

    /// <summary>Replaces the selection, or inserts the text at the cursor. Characters that are not allowed are left out.</summary>
    internal void Insert(string text)
    {
        var (before, after) = (Text[..SelectionStart], Text[SelectionEnd..]);
        text = string.Concat(text.Where(letter => DigitsOnly ? char.IsAsciiDigit(letter) : !char.IsControl(letter)));
        var room = MaxLength - before.Length - after.Length;
        if (MaxLength > 0 && text.Length > room) text = text[..WholeLetters(text, Math.Max(room, 0))];
        Text = before + text + after;
        Move(before.Length + text.Length);
    }

    /// <summary>Moves the cursor.</summary>
    /// <param name="to">Index of the character before which the cursor will stand.</param>
    /// <param name="selecting">Whether the selection is extended to the new position; otherwise it is cleared.</param>
    internal void Move(int to, bool selecting = false)
    {
        Cursor = Math.Clamp(to, 0, Text.Length);
        if (!selecting) anchor = Cursor;
    }

    internal void SelectAll() => (anchor, Cursor) = (0, Text.Length);

    /// <summary>Moves the cursor by a letter or word. A step by a letter from a selection goes to the end of the selection on that side.</summary>
    /// <param name="way">-1 for left, 1 for right.</param>
    internal void Step(int way, bool word, bool selecting)
    {
        if (selecting || word || anchor == Cursor) Move(Next(way, word), selecting);
        else Move(way < 0 ? SelectionStart : SelectionEnd);
    }

    /// <summary>Deletes the selection, or the letter or word next to the cursor if nothing is selected.</summary>
    /// <param name="way">-1 for the left of the cursor, 1 for the right.</param>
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

    /// <summary>Shortens the length if it would cut a letter that consists of two characters.</summary>
    static int WholeLetters(string text, int length) => length > 0 && char.IsLowSurrogate(text[length]) ? length - 1 : length;
}
