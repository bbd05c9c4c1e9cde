namespace Vrex.HERO;

/// <summary>Turns a mill's sails. What a sail does to somebody is that one's own affair.</summary>
public class Mill : Component
{
    /// <summary>Of the saved number of degrees a second, against the clock. It is read once.</summary>
    public string millspeedLongId = "longs.jumping.millspeed";

    /// <summary>A note for whoever builds a mill: it always turns its own object.</summary>
    public SceneObject? rotationObject;

    public DataLong? MillSpeed => field ??= ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, millspeedLongId);

    /// <summary>The body is driven, or whoever ran into it would push it off its axle.</summary>
    protected override void OnFirstFrame()
    {
        if (MillSpeed == null) Log.Error($"The mill stands still: there is no number \"{millspeedLongId}\"", this);
        var body = Object.GetOrAdd<Body2D>();
        body.Kind = BodyKind2D.Kinematic;
        body.GravityScale = 0;
        body.SpinDrag = 0;
        body.AngularVelocity = MillSpeed?.Value ?? 0;
    }
}
