namespace Vrex.HERO;

/// <summary>Each time it is switched on, it flies one object to another.</summary>
public class ObjectToObjectMover : MonoBehaviourBase
{
    public MoveObjectSettings? moveObject, targetObject;

    /// <summary>Keys of [time, share]: how much of the way that is left a step takes. They are stretched over the whole move.</summary>
    public Vector2[] speedCurve = [new(0, 0), new(1, 1)];

    /// <summary>Seconds, and steps in each.</summary>
    public float moveTime = 1, frameRate = 50;

    /// <summary>Told with true when a move has run to its end; not when it was broken off.</summary>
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

/// <summary>One end of a move. An object that is to be both disabled and enabled is switched off and on again.</summary>
public class MoveObjectSettings
{
    public SceneObject settedObject = null!;
    public bool enableObjectOnStart = true, disableObjectOnStart = true, enableObjectOnEnd = true, disableObjectOnEnd = true;

    /// <summary>At the end it is put back where it was at the start.</summary>
    public bool returnPosition = true;

    public Vector3 initialPosition;

    public Vector3 Position
    {
        get => settedObject.Transform.Position;
        set => settedObject.Transform.Position = value;
    }

    public void OnStartObject()
    {
        initialPosition = Position;
        Switch(disableObjectOnStart, enableObjectOnStart);
    }

    public void OnEndObject()
    {
        Switch(disableObjectOnEnd, enableObjectOnEnd);
        if (returnPosition) Position = initialPosition;
    }

    void Switch(bool off, bool on)
    {
        if (off) settedObject.Active = false;
        if (on) settedObject.Active = true;
    }
}
