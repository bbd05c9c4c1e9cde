namespace Vrex;

/// <summary>The player's resources, at the top of the harbour.</summary>
public class ResourcesBar : WindowCollection
{
    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        UpdateAll();
    }
}
