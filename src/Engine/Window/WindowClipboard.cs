using Raylib_cs;

namespace Engine;

/// <summary>The operating system's clipboard. Its text is empty if it holds something else, such as a picture.</summary>
sealed class WindowClipboard : Clipboard
{
    public override string Text
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }
}
