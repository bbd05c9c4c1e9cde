namespace Vrex;

/// <summary>A point at which the units of a team come into the level.</summary>
public class Spawn : MonoBehaviourBase
{
    /// <summary>The team of points that belong to nobody.</summary>
    public const int NoTeam = -1;

    public int Team { get; set; }

    /// <summary>Where it was created; it does not follow its object.</summary>
    public Vector3 Position { get; set; }

    protected override void OnCreated() => Position = Transform.Position;
    protected override void OnFirstFrame() => ActionServices.RespawnController?.Register(this);
    protected override void OnDestroyed() => ActionServices.RespawnController?.UnRegister(this);
}
