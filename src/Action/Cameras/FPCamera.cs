namespace Vrex;

/// <summary>First-person camera that only looks around with the mouse. It locks the pointer.</summary>
public class FPCamera : CameraBehaviour
{
    /// <summary>Mouse sensitivity for yaw and pitch. At 60 the view turns by one degree for one unit of the mouse axes.</summary>
    public Vector2 sensitive = new(10, 5);

    Vector3 localEuler;
    Vector2 axis;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Axis) axis = new(parameters.GetAxis(Axis.Mouse_X) ?? axis.X, parameters.GetAxis(Axis.Mouse_Y) ?? axis.Y);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (transform != null) InputState.Lock(true);
    }

    protected override void OnFrame()
    {
        var turn = axis * Touch.UsualFrame * sensitive * AimingCamera.MouseSensitivity;
        localEuler = new(Math.Clamp(localEuler.X - turn.Y, -AimingCamera.SteepestPitch, AimingCamera.SteepestPitch), localEuler.Y + turn.X, 0);
        transform?.LocalAngles = localEuler;
    }
}
