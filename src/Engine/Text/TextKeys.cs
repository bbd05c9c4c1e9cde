namespace Engine;

/// <summary>Applies the usual editing keys to a text: typing, cursor keys, deleting, selecting, copying and pasting.</summary>
static class TextKeys
{
    static bool Selects => InputState.IsDown(Key.LeftShift) || InputState.IsDown(Key.RightShift);

    static bool Commands =>
        InputState.IsDown(Key.LeftControl) || InputState.IsDown(Key.RightControl) || InputState.IsDown(Key.LeftSuper) || InputState.IsDown(Key.RightSuper);

    /// <summary>Applies the keys and typed text of this frame.</summary>
    /// <param name="mayCopy">Whether the text can be copied and cut. Not wanted for passwords.</param>
    internal static void Apply(TextEdit edit, bool mayCopy = true)
    {
        if (InputState.TypedText != "") edit.Insert(InputState.TypedText);
        if (InputState.WentDownOrRepeated(Key.Left)) edit.Step(-1, word: Commands, Selects);
        if (InputState.WentDownOrRepeated(Key.Right)) edit.Step(1, word: Commands, Selects);
        if (InputState.WentDownOrRepeated(Key.Home)) edit.Move(0, Selects);
        if (InputState.WentDownOrRepeated(Key.End)) edit.Move(edit.Text.Length, Selects);
        if (InputState.WentDownOrRepeated(Key.Backspace)) edit.Delete(-1, word: Commands);
        if (InputState.WentDownOrRepeated(Key.Delete)) edit.Delete(1, word: Commands);
        if (Commands) ApplyCommand(edit, mayCopy);
    }

    static void ApplyCommand(TextEdit edit, bool mayCopy)
    {
        if (InputState.WentDownOrRepeated(KeyboardLayout.Find('A'))) edit.SelectAll();
        if (InputState.WentDownOrRepeated(KeyboardLayout.Find('V')) && Device.Clipboard.Text is { Length: > 0 } copied) edit.Insert(copied);
        var cuts = InputState.WentDownOrRepeated(KeyboardLayout.Find('X'));
        if (!mayCopy || edit.Selection == "" || !cuts && !InputState.WentDownOrRepeated(KeyboardLayout.Find('C'))) return;
        Device.Clipboard.Text = edit.Selection;
        if (cuts) edit.Insert("");
    }
}
