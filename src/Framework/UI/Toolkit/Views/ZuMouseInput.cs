namespace ZuTools;

/// <summary>A press of a mouse button: where it began and where it is now.</summary>
public record ZuMouseInput(int Button, Vector3 Start, Vector3 Current)
{
    public override string ToString() => $"{{Mouse: {Button} {Current} {Start}";
}
