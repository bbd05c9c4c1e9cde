namespace Vrex;

/// <summary>Lights up what is in the middle of the window, and tells the screens with <see cref="Message.Highlighted"/>.</summary>
public class RaycastHighlighter : SenderBehaviour
{
    const float Reach = 500;

    /// <summary>The main one, unless told.</summary>
    public Camera? camera;
    public LayerMask mask;

    /// <summary>One whose angle <see cref="camera"/> follows.</summary>
    public Camera? fovCamera;

    Hit hit;
    IHighlightable? lit;

    /// <summary>Where the last ray has hit.</summary>
    public virtual Vector3 Point => hit.Point;

    protected override void OnFirstFrame() => AddSubscriber(ExtensionsBase.Instance(StaticType.UI));

    protected override void OnFrame()
    {
        if ((camera ?? Camera.Main) is not { } eye) return;
        if (fovCamera != null) eye.FieldOfView = fovCamera.FieldOfView;
        Set(PhysicsWorld.Raycast(eye.RayThrough(Display.Size / 2), Reach, out hit, mask) ? hit.Collider.Object.GetAbove<IHighlightable>() : null);
    }

    void Set(IHighlightable? found)
    {
        if (found == lit) return;
        if (lit != null)
        {
            lit.AliveOrNull()?.Off();
            Event(Message.Highlighted);
        }
        lit = found;
        if (lit == null) return;
        lit.On(ActionServices.TeamManager?.GetColor(lit.Team) ?? Color.White);
        Event(Message.Highlighted, lit);
    }
}

/// <summary>Lights up in its team's colour while the player aims at it.</summary>
public interface IHighlightable
{
    string Label { get; }
    Transform Pivot { get; }
    int Team { get; }
    bool IsOn { get; }

    void On(Color color);
    void Off();
}
