namespace Vrex;

/// <summary>Lets the stroke on its object streak from the muzzle of the weapon above it to where each ray has ended.</summary>
public class Tracer : DescribedBehaviour, ISubscriber
{
    /// <summary>So long a shot is seen.</summary>
    public float seconds = 0.11f;

    /// <summary>The share of the way that the streak covers at once.</summary>
    public float length = 0.25f;

    /// <summary>A child that flies at its tip, and is switched off otherwise.</summary>
    public SceneObject? bullet;

    Vector3 from, to;

    /// <summary>The share of the way that its tail has come.</summary>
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
