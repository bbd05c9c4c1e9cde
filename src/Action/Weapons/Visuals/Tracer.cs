namespace Vrex;

/// <summary>Draws a short streak that flies from the muzzle to the end of each shot of a ray weapon.</summary>
public class Tracer : DescribedBehaviour, ISubscriber
{
    /// <summary>Seconds for which a shot is visible.</summary>
    public float seconds = 0.11f;

    /// <summary>Length of the streak as a share of the shot's way, 0 to 1.</summary>
    public float length = 0.25f;

    /// <summary>Child object that flies at the tip of the streak, hidden while there is no shot.</summary>
    public SceneObject? bullet;

    Vector3 from, to;

    /// <summary>Share of the way that the end of the streak has flown; 1 once the shot is over.</summary>
    float gone = 1;

    WeaponBehavior? Weapon => field ??= Object.GetAbove<WeaponBehavior>();
    Polyline Line => field ??= Object.GetOrAdd<Polyline>();

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.WeaponUsed && Weapon?.Weapon is RayWeapon ray)
        {
            from = ray.Point.Position;
            to = ray.End;
            gone = 0;
        }
    }

    protected override void OnFirstFrame() => Weapon?.AddSubscriber(this);
    protected override void OnDisabled() => gone = 1;

    protected override void OnFrame()
    {
        Line.Points.Clear();
        bullet?.Active = gone + length < 1;
        if (gone >= 1) return;
        var tip = Vector3.Lerp(from, to, Math.Min(gone + length, 1));
        Line.Points.AddRange(Vector3.Lerp(from, to, gone), tip);
        bullet?.Transform.Position = tip;
        gone += Clock.Delta / seconds;
    }
}
