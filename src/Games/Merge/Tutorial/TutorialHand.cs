namespace Vrex;

/// <summary>The hand that shows the player's next move, and the frame around the object to click or drag.</summary>
/// <param name="margin">Distance between the frame and the object, in pixels.</param>
/// <param name="effect">Id of the effect shown each time the hand repeats its movement.</param>
sealed class TutorialHand(Transform frame, Transform hand, float margin, int effect)
{
    /// <summary>Seconds that the hand rests before a drag, and that a drag takes.</summary>
    const float RestBeforeDrag = 0.4f, DragTime = 1.1f;

    /// <summary>Duration in seconds and scale of the hand's pulse.</summary>
    const float PulseTime = 0.5f, PulseSize = 1.2f;

    /// <summary>
    /// Distance between the point that the hand presses and the object's edge, as a share of the object's height. The edge is the upper one
    /// if the hand comes from above, otherwise the lower one.
    /// </summary>
    const float PressHeight = 0.03f;

    float time;

    /// <summary>The move on screen, or null.</summary>
    public TutorialHint? Hint { get; private set; }

    /// <summary>Parent of the frame and the hand. It fills the window.</summary>
    Transform Window => hand.Parent!;

    /// <summary>Shows a move, or hides the frame and the hand if there is none.</summary>
    /// <param name="hasHand">Whether the hand appears, too. It never does for a hint that is only framed.</param>
    public void Point(TutorialHint? hint, bool hasHand)
    {
        if (hint == Hint && hint != null) return;
        Hint = hint;
        time = 0;
        frame.Object.Active = hint != null;
        hand.Object.Active = hint is { IsOnlyFramed: false } && hasHand;
    }

    /// <summary>Lets the frame follow its object, and moves the hand. Called in every frame.</summary>
    /// <param name="scale">Scale of the frame.</param>
    public void Update(float scale)
    {
        if (Hint is not { } shown) return;
        Frame(shown.From, scale);
        if (hand.Object.Active) Move(shown);
    }

    void Frame(Transform thing, float scale)
    {
        frame.Position = Middle(thing);
        frame.Size = thing.Size * Vector2.Abs(Flat(thing.WorldScale / Window.WorldScale)) + new Vector2(2 * margin);
        frame.LocalScale = new(scale);
    }

    /// <summary>Moves the hand in a loop: it drags one object onto another or presses one.</summary>
    void Move(TutorialHint shown)
    {
        time += Clock.Delta;
        var round = shown.To == null ? 2 * PulseTime : RestBeforeDrag + DragTime;
        if (time >= round)
        {
            time -= round;
            MonoBehaviourBase.Effects?.Play(effect, hand.Position, Quaternion.Identity);
        }
        var way = shown.To == null ? 0 : Math.Clamp((time - RestBeforeDrag) / DragTime, 0, 1);
        var comesFromAbove = shown.To == null && !HasRoomBelow(PressPoint(shown.From, PressHeight));
        hand.Position = shown.To == null ? PressPoint(shown.From, comesFromAbove ? 1 - PressHeight : PressHeight) : Vector3.Lerp(Middle(shown.From), Middle(shown.To), way);
        var pulse = shown.To == null ? 1 - Math.Abs(time / PulseTime - 1) : 0;
        var size = float.Lerp(1, PulseSize, pulse);
        hand.LocalScale = new(size, comesFromAbove ? -size : size, size);
    }

    /// <summary>Whether the hand fits into the window below a point.</summary>
    bool HasRoomBelow(Vector3 point) => Window.FromWorld(point).Y + hand.Area.Min.Y >= Window.Area.Min.Y;

    /// <summary>Returns a point where the hand presses an object without covering its text.</summary>
    /// <param name="height">0 at the lower edge of the object, 1 at its upper edge.</param>
    static Vector3 PressPoint(Transform thing, float height) => thing.PointToWorld(new(thing.Area.Center.X, float.Lerp(thing.Area.Min.Y, thing.Area.Max.Y, height), 0));

    static Vector3 Middle(Transform thing) => thing.PointToWorld(new(thing.Area.Center, 0));
    static Vector2 Flat(Vector3 vector) => new(vector.X, vector.Y);
}

/// <summary>The player's next move: click one object, drag it onto another, or just watch it.</summary>
/// <param name="From">Object to click, drag or watch.</param>
/// <param name="To">Object onto which the first one is dragged, or null.</param>
/// <param name="IsOnlyFramed">Whether the object is only framed and no hand points at it, because a click does nothing (yet).</param>
record struct TutorialHint(Transform From, Transform? To = null, bool IsOnlyFramed = false);
