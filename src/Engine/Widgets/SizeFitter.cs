namespace Engine;

/// <summary>Makes its object as large as what it holds: the text of a label, or the children of a layout.</summary>
public sealed class SizeFitter : Component
{
    public bool Width { get; set; }
    public bool Height { get; set; }
}
