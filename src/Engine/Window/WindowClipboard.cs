using Raylib_cs;

namespace Engine;

/// <summary>The operating system's clipboard.</summary>
sealed class WindowClipboard : Clipboard
{
    public override string Text
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }
}
