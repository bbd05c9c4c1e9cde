namespace Vrex.HERO;

/// <summary>Turns the sails of a mill. What happens on contact is up to whoever touches them.</summary>
public class Mill : Component
{
    /// <summary>Id of the saved speed, in degrees per second counter-clockwise. Read only once.</summary>
    public string millspeedLongId = "longs.jumping.millspeed";

    /// <summary>Not used. A mill always turns its own object.</summary>
    public SceneObject? rotationObject;

    public DataLong? MillSpeed => field ??= ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, millspeedLongId);

    /// <summary>Starts the rotation. The body is kinematic, so that nobody can push it away.</summary>
    protected override void OnFirstFrame()
    {
        if (MillSpeed == null) Log.Error($"The mill stands still: there is no number \"{millspeedLongId}\"", this);
        var body = Object.GetOrAdd<Body2D>();
        body.Kind = BodyKind2D.Kinematic;
        body.GravityScale = 0;
        body.AngularDrag = 0;
        body.AngularVelocity = MillSpeed?.Value ?? 0;
    }
}
