using System.Diagnostics.CodeAnalysis;

namespace Vrex;

/// <summary>
/// Camera for building with blocks. A drag turns or tilts it, the wheel zooms, both mouse buttons pan, and the arrows go
/// one level up or down. A click on a block or the field is sent to the UI hub. This is not a main camera.
/// </summary>
public class FixedCamera : DescribedBehaviour, ISubscriber
{
    /// <summary>Pixels after which a press counts as a drag and no longer as a tap.</summary>
    const float DragStart = 6;

    /// <summary>Factor on wheel notches and mouse axes, and the least wheel movement that zooms.</summary>
    const float MouseScale = 50, LeastZoom = 15;

    /// <summary>Metres from the next level at which the camera has arrived.</summary>
    const float LevelArrived = 0.05f;

    /// <summary>Shares of the window at each side and at the bottom that are left to panels.</summary>
    const float SideMargin = 1f / 6, BottomMargin = 1f / 8;

    /// <summary>Share of the window's height by which a drag must move to change the level.</summary>
    const float LevelDrag = 1f / 8;

    /// <summary>Factors on the speeds of panning and of zooming.</summary>
    public float movementSpeed = 0.2f, zoomSpeed = 5;

    /// <summary>How quickly the camera goes up or down to the next level, as a rate per second.</summary>
    public float upSpeed = 10;

    /// <summary>Factors on the speeds at which a drag turns and tilts the camera.</summary>
    public float rotationSpeed = 10, swipeSpeed = 10;

    /// <summary>Limits and current value of the camera's distance in metres, and of its tilt in degrees.</summary>
    public Clamper zoomConstraints = new(20, 20, 90), swipeConstraints = new(20, 40, 70);

    /// <summary>Object that is tilted. It carries the camera.</summary>
    public Transform? swipeTransform;
    public Camera? camera;

    /// <summary>Distance in metres up to which a tap hits blocks.</summary>
    public float cast = 250;

    /// <summary>Layers that a tap can hit.</summary>
    public LayerMask mask;

    /// <summary>Whether a drag up or down tilts the camera. If not, it moves the camera to the next level of blocks.</summary>
    public bool SwipeRotate { get; set; } = true;

    readonly Touch touch = new();
    Routine? levelStep;
    Vector2 unusedWay;
    float levelWay;
    bool inMove;

    bool IsInside => touch.Position / Display.Size is { X: >= SideMargin and < 1 - SideMargin, Y: >= BottomMargin and < 1 };

    /// <summary>Finds the block or field that a tap would hit now.</summary>
    /// <returns>Whether there is one.</returns>
    public bool Aims([NotNullWhen(true)] out SceneObject? target, out Vector3 point)
    {
        Hit hit = default;
        var aims = camera != null && IsInside && Pointer.IsOverWorld && PhysicsWorld.Raycast(camera.RayThrough(touch.Position), cast, out hit, mask)
            && hit.Collider.Object is { Tag: "Cube" or "Field" };
        target = aims ? hit.Collider.Object : null;
        point = hit.Point;
        return aims;
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.Button) return;
        if (parameters.IsButton(ButtonKey.LeftArrow)) StepLevel(-1);
        if (parameters.IsButton(ButtonKey.RightArrow)) StepLevel(1);
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.Input, this);
        SetDepth(zoomConstraints.current);
        SetTilt(swipeConstraints.current);
    }

    protected override void OnFrame()
    {
        touch.Update();
        if (touch.Began)
        {
            inMove = false;
            unusedWay = Vector2.Zero;
            levelWay = 0;
        }
        if (touch.IsHeld && InputState.IsDown(Key.MouseRight)) Pan();
        else if (touch.IsHeld || touch.Ended) FollowDrag();
        if (Pointer.IsOverWorld) Zoom(InputState.Wheel.Y * MouseScale);
        if (touch.Ended && !inMove && Aims(out var target, out var point)) SendToUI(Message.Hit, point, target);
    }

    /// <summary>Moves the camera with a drag. The first pixels, which don't count as a drag yet, are added once it has begun.</summary>
    void FollowDrag()
    {
        unusedWay += touch.Moved;
        inMove |= unusedWay.Length() > DragStart;
        if (!inMove) return;
        if (IsInside) Drag(unusedWay);
        unusedWay = Vector2.Zero;
    }

    void Drag(Vector2 way)
    {
        if (Math.Abs(way.X) > Math.Abs(way.Y)) Transform.LocalAngles += new Vector3(0, way.X * Touch.UsualFrame * rotationSpeed, 0);
        else if (SwipeRotate) SetTilt(swipeConstraints.current + way.Y * Touch.UsualFrame * swipeSpeed);
        else DragLevel(way.Y);
    }

    void DragLevel(float way)
    {
        levelWay += way;
        if (Math.Abs(levelWay) <= Display.Size.Y * LevelDrag) return;
        StepLevel(Math.Sign(levelWay));
        levelWay = 0;
    }

    void Zoom(float delta)
    {
        if (Math.Abs(delta) >= LeastZoom) SetDepth(zoomConstraints.current + delta * Touch.UsualFrame * zoomSpeed);
    }

    /// <summary>Moves the camera sideways: twice as fast at the smallest distance as at the greatest.</summary>
    void Pan()
    {
        inMove = true;
        var way = new Vector3(InputActions.Axis(nameof(Axis.Mouse_X)), 0, InputActions.Axis(nameof(Axis.Mouse_Y))) * MouseScale;
        var turned = Vector3.Transform(way, (camera?.Transform ?? Transform).Rotation) with { Y = 0 };
        Transform.Position += turned * Touch.UsualFrame * movementSpeed * (2 - zoomConstraints.Percent);
    }

    void SetDepth(float depth)
    {
        zoomConstraints.Set(depth);
        camera?.Transform.LocalPosition = camera.Transform.LocalPosition with { Z = zoomConstraints.current };
    }

    void SetTilt(float degrees)
    {
        swipeConstraints.Set(degrees);
        swipeTransform?.LocalAngles = new(swipeConstraints.current, 0, 0);
    }

    void StepLevel(int direction)
    {
        if (!levelStep.IsAlive() && (direction > 0 || Transform.LocalPosition.Y >= 1)) levelStep = StartRoutine(GoToLevel(direction));
    }

    IEnumerator<Wait> GoToLevel(int direction)
    {
        var place = Transform.LocalPosition;
        var goal = place + Vector3.UnitY * direction;
        while (Vector3.Distance(place, goal) > LevelArrived)
        {
            place = place.Slerp(goal, Clock.SmoothingFactor(upSpeed));
            Transform.LocalPosition = place;
            yield return Wait.NextFrame;
        }
        Transform.LocalPosition = goal;
        SendToUI(Message.Movement, direction);
    }
}
