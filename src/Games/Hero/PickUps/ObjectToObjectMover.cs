namespace Vrex.HERO;

/// <summary>Moves one object to another each time it is enabled.</summary>
public class ObjectToObjectMover : MonoBehaviourBase
{
    public MoveObjectSettings? moveObject, targetObject;

    /// <summary>Curve of the speed. X is the time, from 0 to that of the last point, which is the end of the movement. Y is the share of the remaining way that a step covers.</summary>
    public Vector2[] speedCurve = [new(0, 0), new(1, 1)];

    /// <summary>Duration in seconds, and steps per second.</summary>
    public float moveTime = 1, frameRate = 50;

    /// <summary>Called with true when a movement is complete. Not called if it was interrupted.</summary>
    public Action<bool>? onEndMovement;

    Routine? move;

    protected override void OnEnabled()
    {
        if (moveObject == null || targetObject == null) return;
        moveObject.OnStartObject();
        targetObject.OnStartObject();
        move = StartRoutine(Move(moveObject, targetObject));
    }

    protected override void OnDisabled()
    {
        if (move == null) return;
        move.Stop();
        EndObjects();
    }

    IEnumerator<Wait> Move(MoveObjectSettings moved, MoveObjectSettings target)
    {
        var steps = moveTime * frameRate;
        for (var step = 0; step < steps - 1; step++)
        {
            yield return Wait.Seconds(1 / frameRate);
            var share = Math.Clamp(SpeedAt(speedCurve.LastOrDefault().X * step / steps), 0, 1);
            moved.Position = Vector3.Lerp(moved.Position, target.Position, share) with { Z = 0 };
        }
        EndObjects();
        onEndMovement?.Invoke(true);
    }

    float SpeedAt(float time)
    {
        var next = 0;
        while (next < speedCurve.Length && speedCurve[next].X <= time) next++;
        if (next == 0 || next == speedCurve.Length) return speedCurve.ElementAtOrDefault(Math.Max(next - 1, 0)).Y;
        var (from, to) = (speedCurve[next - 1], speedCurve[next]);
        return float.Lerp(from.Y, to.Y, (time - from.X) / (to.X - from.X));
    }

    void EndObjects()
    {
        moveObject?.OnEndObject();
        targetObject?.OnEndObject();
    }
}

/// <summary>
/// One of the two objects of a movement, and what happens to it at start and end. If it is to be both disabled and enabled, it is
/// disabled first.
/// </summary>
public class MoveObjectSettings
{
    /// <summary>The object that moves, or the target of the movement.</summary>
    public SceneObject settedObject = null!;

    public bool enableObjectOnStart = true, disableObjectOnStart = true, enableObjectOnEnd = true, disableObjectOnEnd = true;

    /// <summary>Whether the object returns to its initial position at the end.</summary>
    public bool returnPosition = true;

    /// <summary>Offset of the object from its anchors before the movement. Unlike a position, it stays correct when the window changes its shape.</summary>
    public Vector3 initialPosition;

    public Vector3 Position
    {
        get => settedObject.Transform.Position;
        set => settedObject.Transform.Position = value;
    }

    public void OnStartObject()
    {
        initialPosition = settedObject.Transform.Offset3;
        Switch(disableObjectOnStart, enableObjectOnStart);
    }

    public void OnEndObject()
    {
        Switch(disableObjectOnEnd, enableObjectOnEnd);
        if (returnPosition) settedObject.Transform.Offset3 = initialPosition;
    }

    void Switch(bool off, bool on)
    {
        if (off) settedObject.Active = false;
        if (on) settedObject.Active = true;
    }
}
