namespace Gallery;

/// <summary>Runs to a point that the player clicks, around obstacles, and draws the rest of the path.</summary>
public sealed class ClickToMove : Component
{
    const float Speed = 4, TurnRate = 14;
    const int MostCorners = 32;

    /// <summary>Offset of the line from the floor, which would hide it otherwise.</summary>
    static readonly Vector3 lift = new(0, 0.06f, 0);

    public Polyline line = null!;

    readonly Vector3[] corners = new Vector3[MostCorners];
    Animator animator = null!;
    int next, count;

    protected override void OnCreated() => animator = Get<Animator>()!;

    protected override void OnFrame()
    {
        if (InputActions.WentDown("Fire1") && Pointer.Under == null && Camera.Main?.RayThrough(InputState.Pointer).AtHeight(0) is { } goal)
            (next, count) = (1, NavigationArea.Current!.FindPath(Transform.Position, goal, corners));
        Walk(Speed * Clock.Delta);
        animator.Set("Speed", next < count ? Speed : 0);
        ShowWay();
    }

    /// <summary>Moves along the path. The rest of a step at a corner is used for the next part, so the speed is the same at any frame rate.</summary>
    void Walk(float step)
    {
        for (; next < count; next++)
        {
            var way = corners[next] - Transform.Position;
            var length = way.Length();
            if (length > step)
            {
                Transform.Position += way * (step / length);
                Face(way);
                return;
            }
            Transform.Position = corners[next];
            step -= length;
        }
    }

    void Face(Vector3 way) => Transform.Rotation = Quaternion.Slerp(
        Transform.Rotation, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(way.X, way.Z)), 1 - MathF.Exp(-TurnRate * Clock.Delta));

    void ShowWay()
    {
        line.Points.Clear();
        line.Points.Add(Transform.Position + lift);
        for (var i = next; i < count; i++) line.Points.Add(corners[i] + lift);
    }
}

/// <summary>Keeps the hands of a figure on its weapon. Animation events of the reload clip move the left hand to the cup and back.</summary>
public sealed class Gunner : Component, ILimbGoals, IAnimationEventListener
{
    const float ChangeSeconds = 0.15f;

    public Transform rightGrip = null!, leftGrip = null!, cup = null!;

    bool holdsCup;
    float onCup;

    public void OnAnimationEvent(string name, string text) => holdsCup = name == "TakeCup";

    public void OnLimbGoals(Animator animator)
    {
        onCup = Math.Clamp(onCup + (holdsCup ? Clock.Delta : -Clock.Delta) / ChangeSeconds, 0, 1);
        animator.Reach(LimbKind.RightHand, rightGrip.Position);
        animator.Reach(LimbKind.LeftHand, Vector3.Lerp(leftGrip.Position, cup.Position, onCup));
    }

    protected override void OnFrame()
    {
        if (InputActions.WentDown("Reload")) Get<Animator>()!.Trigger("Reload");
    }
}

/// <summary>Moves a camera along with an object. The mouse wheel changes the distance.</summary>
public sealed class ChaseCamera : Component
{
    const float Rate = 3, Nearest = 4, Farthest = 26;

    public Transform whom = null!, eye = null!;

    protected override void OnFrame()
    {
        Transform.Position = Vector3.Lerp(Transform.Position, whom.Position + Vector3.UnitY, 1 - MathF.Exp(-Rate * Clock.Delta));
        var distance = -eye.LocalPosition.Z * MathF.Exp(-InputActions.Axis("Mouse_Scroll"));
        eye.LocalPosition = -Vector3.UnitZ * Math.Clamp(distance, Nearest, Farthest);
    }
}
