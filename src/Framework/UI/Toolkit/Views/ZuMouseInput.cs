namespace ZuTools;

/// <summary>A press of a mouse button: the position where it began and the current one.</summary>
public record ZuMouseInput(int Button, Vector3 Start, Vector3 Current)
{
    public override string ToString() => $"{{Mouse: {Button} {Current} {Start}";
}
