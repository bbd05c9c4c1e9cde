namespace Vrex;

/// <summary>Lets two strings of lamps shine by turns.</summary>
public class Bulbs : Component
{
    public SceneObject first = null!, second = null!;
    public float interval = 0.4f;

    protected override void OnFrame()
    {
        first.Active = (int)(Clock.Time / interval) % 2 == 0;
        second.Active = !first.Active;
    }
}
