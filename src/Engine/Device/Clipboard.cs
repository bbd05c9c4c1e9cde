namespace Engine;

/// <summary>Text to copy and paste. This one stays within the program; the window puts the system's in its place.</summary>
public class Clipboard
{
    public virtual string Text { get; set; } = "";
}
