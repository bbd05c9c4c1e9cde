using Raylib_cs;

namespace Engine;

sealed class WindowClipboard : Clipboard
{
    public override string Text
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }
}
