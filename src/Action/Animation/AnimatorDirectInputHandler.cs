namespace Vrex;

/// <summary>Moves a character by the input and the main camera alone, without a controller, to try out its animations.</summary>
public class AnimatorDirectInputHandler : SteeredAnimatorHandler
{
    const float LeastMovement = 0.1f;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.Button || parameters is not [ButtonKey key, ButtonMode mode and not ButtonMode.Press, ..]) return;
        var down = mode == ButtonMode.Down;
        switch (key)
        {
            case ButtonKey.Fire1: Request(AnimationType.Shoot, down ? 1 : 0); break;
            case ButtonKey.Sit: Request(AnimationType.Crouch, down); break;
            case ButtonKey.Use: Request(AnimationType.Climb, down, down ? 1f : 0f); break;
            case ButtonKey.Reload when down: Request(AnimationType.Reload, true); break;
        }
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.Input, this);

    protected override void OnFrame()
    {
        if (MainCamera is not { } camera) return;
        var point = camera.PointFromCamera;
        SendMovement(Vector3.Transform(axis, camera.Transform.Rotation), axis.Length());
        SendAiming(point);
        if (axis.Length() > LeastMovement) Transform.Rotation = EulerAngles.LookRotation((point - Transform.Position) with { Y = 0 });
    }
}
