namespace Engine;

/// <summary>Text for copying and pasting. This class keeps it within the program; the window replaces it with the system's clipboard.</summary>
public class Clipboard
{
    public virtual string Text { get; set; } = "";
}
