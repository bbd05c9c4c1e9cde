namespace Vrex;

/// <summary>Point at which the units of a team enter the level.</summary>
public class Spawn : MonoBehaviourBase
{
    /// <summary>Team number of points and units that belong to no team.</summary>
    public const int NoTeam = -1;

    public int Team { get; set; }

    /// <summary>Place where the point was created, in world space. It doesn't follow its object.</summary>
    public Vector3 Position { get; set; }

    protected override void OnCreated() => Position = Transform.Position;
    protected override void OnFirstFrame() => ActionServices.RespawnController?.Register(this);
    protected override void OnDestroyed() => ActionServices.RespawnController?.UnRegister(this);
}
