using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Joints;
using SolverBody = nkast.Aether.Physics2D.Dynamics.Body;

namespace Engine;

public enum FlatBodyKind
{
    /// <summary>Falls, pushes and is pushed.</summary>
    Free,

    /// <summary>Keeps its velocity and spin whatever it meets. While it has none it goes where its parent goes.</summary>
    Driven,
}

/// <summary>
/// Moves its object in the plane of x and y, with the <see cref="FlatCollider"/>s on and below it. The depth stays
/// the game's. Switched off, it stands still and its colliders meet nothing.
/// </summary>
public sealed class FlatBody : Component
{
    const float LeastMass = 0.001f;

    SolverBody? solved;
    WheelJoint? rail;
    Vector2 velocity;
    float spin;
    bool unweighed, goesToSleep;

    public FlatBody() => Pose = new(this);

    public FlatBodyKind Kind { get; set; }

    public float Mass
    {
        get;
        set
        {
            if (!Allows(value, "mass")) return;
            field = Math.Max(value, LeastMass);
            unweighed = true;
        }
    } = 1;

    /// <summary>The share of its speed that it loses in a second, at first.</summary>
    public float Drag { get; set => field = Allows(value, "drag") ? Math.Max(value, 0) : field; }

    /// <summary>The same for its spin.</summary>
    public float SpinDrag { get; set => field = Allows(value, "spin drag") ? Math.Max(value, 0) : field; }

    /// <summary>At 1 it falls as on earth, at 0 not at all.</summary>
    public float GravityScale
    {
        get;
        set
        {
            if (value == field || !Allows(value, "gravity scale")) return;
            field = value;
            Wake();
        }
    } = 1;

    /// <summary>It does not turn, and has no spin.</summary>
    public bool Upright { get; set; }

    /// <summary>It moves only up and down.</summary>
    public bool HoldsX { get; set; }

    /// <summary>Between the physics steps it is shown on its way, up to one step behind its true place.</summary>
    public bool Smooth { get; set; } = true;

    /// <summary>It stops at other free bodies in the middle of a step, as every body does at fixed and driven ones.</summary>
    public bool Fast { get; set; }

    /// <summary>Metres a second; the solver allows 100.</summary>
    public Vector2 Velocity
    {
        get => velocity;
        set
        {
            if (!Finite.Allows(new Vector3(value, 0), "velocity", this)) return;
            velocity = value;
            if (value != Vector2.Zero) Wake();
        }
    }

    /// <summary>Degrees a second, against the clock.</summary>
    public float Spin
    {
        get => spin;
        set
        {
            if (!Allows(value, "spin")) return;
            spin = value;
            if (value != 0) Wake();
        }
    }

    public bool IsAsleep => goesToSleep || solved is { Awake: false };

    internal FlatPose Pose { get; }
    internal SolverBody Solved => solved!;

    /// <summary>What it had when the last step began, before anything stopped it.</summary>
    internal Vector2 VelocityBefore { get; private set; }

    /// <summary>A blow: it changes the velocity of a free body at once, the less the heavier that is.</summary>
    public void Push(Vector2 impulse)
    {
        if (Kind == FlatBodyKind.Free) Velocity += impulse / Mass;
    }

    /// <summary>Rests where it is, even in the air, until it is woken, pushed or hit.</summary>
    public void Sleep()
    {
        velocity = Vector2.Zero;
        spin = 0;
        goesToSleep = true;
    }

    public void Wake()
    {
        goesToSleep = false;
        solved?.Awake = true;
    }

    /// <summary>Whether it touched or overlapped something on one of these layers in the last step.</summary>
    public bool Touches(LayerSet layers) => IsOn && FlatSpace.Current.Meetings.Touches(Object, layers.Bits);

    protected override void OnEnabled()
    {
        Pose.Begin();
        solved = FlatSpace.Current.Add(this);
        unweighed = true;
    }

    protected override void OnDisabled()
    {
        while (Solved.FixtureList.Count > 0) ((FlatCollider)Solved.FixtureList[0].Tag).Release();
        LeaveRail();
        FlatSpace.Current.Remove(this);
        solved = null;
    }

    /// <summary>The solver forgets the mass at each change of the colliders.</summary>
    internal void Reshaped() => unweighed = true;

    /// <summary>Gives the solver what the game has changed since the last step.</summary>
    internal void BeforeStep()
    {
        SendKind();
        if (unweighed) Weigh();
        SendPlace();
        SendRail();
        SendMotion();
    }

    internal void AfterStep()
    {
        (velocity, spin) = (Solved.LinearVelocity.ToOurs(), float.RadiansToDegrees(Solved.AngularVelocity));
        Pose.MoveOn(new(Solved.Position.ToOurs(), Solved.Rotation));
    }

    void SendKind()
    {
        var type = Kind == FlatBodyKind.Free ? BodyType.Dynamic : BodyType.Kinematic;
        if (Solved.BodyType == type && Solved.FixedRotation == Upright) return;
        Solved.WakeWithNeighbours();
        Solved.BodyType = type;
        Solved.FixedRotation = Upright;
        unweighed = true;
    }

    /// <summary>The colliders say how the mass is spread, and so how hard it is to turn.</summary>
    void Weigh()
    {
        unweighed = false;
        Solved.ResetMassData();
        if (Kind != FlatBodyKind.Free) return;
        var inertia = Solved.Inertia * Mass / Solved.Mass;
        (Solved.Mass, Solved.Inertia) = (Mass, inertia);
    }

    void SendPlace()
    {
        if (Pose.True == new Vector3(Solved.Position.ToOurs(), Solved.Rotation)) return;
        LeaveRail();
        Solved.PutAt(Pose.True.AsVector2(), Pose.True.Z);
    }

    /// <summary>Setting x back after each step would not do: whoever runs into the body would pass through it.</summary>
    void SendRail()
    {
        var isOnRail = HoldsX && Kind == FlatBodyKind.Free;
        if (!isOnRail) LeaveRail();
        if (!isOnRail || rail != null) return;
        rail = new(FlatSpace.Current.Ground, Solved, Solved.Position, new(0, 1), useWorldCoordinates: true) { Frequency = 0 };
        Solved.World.Add(rail);
    }

    void LeaveRail()
    {
        if (rail != null) Solved.World.Remove(rail);
        rail = null;
    }

    void SendMotion()
    {
        Solved.LinearDamping = Drag;
        Solved.AngularDamping = SpinDrag;
        Solved.IsBullet = Fast;
        Solved.LinearVelocity = (VelocityBefore = velocity).ToSolver();
        Solved.AngularVelocity = Upright ? 0 : float.DegreesToRadians(spin);
        if (goesToSleep)
        {
            Solved.Awake = false;
            goesToSleep = false;
        }
        if (Solved.Awake) Solved.ApplyForce(new Vector2(0, -Space.Gravity * GravityScale * Mass).ToSolver());
    }

    bool Allows(float value, string what) => Finite.Allows(value, what, this);
}
