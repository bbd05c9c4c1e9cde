namespace Vrex;

/// <summary>
/// Highlights the object in the middle of the window while the player controls his unit, and tells the screens with
/// <see cref="Message.Highlighted"/>.
/// </summary>
public class RaycastHighlighter : SenderBehaviour
{
    const float Reach = 500;

    /// <summary>Camera whose view is searched. By default the main camera.</summary>
    public Camera? camera;

    /// <summary>Layers on which objects are looked for.</summary>
    public LayerMask mask;

    /// <summary>Camera whose field of view <see cref="camera"/> takes over; null if there is none.</summary>
    public Camera? fovCamera;

    Hit hit;
    IHighlightable? lit;

    /// <summary>The point that the last ray has hit, in world space.</summary>
    public virtual Vector3 Point => hit.Point;

    protected override void OnFirstFrame() => AddSubscriber(ExtensionsBase.Instance(StaticType.UI));

    protected override void OnFrame()
    {
        if ((camera ?? Camera.Main) is not { } eye) return;
        if (fovCamera != null) eye.FieldOfView = fovCamera.FieldOfView;
        var isAimedAt = ActionServices.IsPlayerInControl && PhysicsWorld.Raycast(eye.RayThrough(Display.Size / 2), Reach, out hit, mask);
        Set(isAimedAt ? hit.Collider.Object.GetAbove<IHighlightable>() : null);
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

/// <summary>Object that is highlighted in its team's colour while the player aims at it.</summary>
public interface IHighlightable
{
    /// <summary>Text that the screen shows for the object.</summary>
    string Label { get; }

    /// <summary>The point next to which the screen shows the text.</summary>
    Transform Pivot { get; }
    int Team { get; }

    /// <summary>Whether the object is highlighted now.</summary>
    bool IsOn { get; }

    /// <summary>Highlights the object in this colour.</summary>
    void On(Color color);

    /// <summary>Ends the highlight.</summary>
    void Off();
}
