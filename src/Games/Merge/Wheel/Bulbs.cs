namespace Vrex;

/// <summary>Lights two strings of lamps in turn.</summary>
public class Bulbs : Component
{
    public SceneObject first = null!, second = null!;

    /// <summary>Seconds for which each string shines.</summary>
    public float interval = 0.4f;

    protected override void OnFrame()
    {
        first.Active = (int)(Clock.Time / interval) % 2 == 0;
        second.Active = !first.Active;
    }
}
