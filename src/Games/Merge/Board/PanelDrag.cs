namespace Vrex;

/// <summary>Shows the dragged ship under the pointer, above everything else on the board.</summary>
public class PanelDrag : UIBase, ISubscriber
{
    /// <summary>Seconds in which a picked-up ship grows to its dragged size.</summary>
    const float PickUpTime = 0.12f;

    /// <summary>Scale and tilt in degrees of a dragged ship.</summary>
    const float Size = 1.2f, Tilt = 7;

    /// <summary>Follows the pointer and holds the ship's picture.</summary>
    public Transform rect = null!;
    public Image icon = null!, shadow = null!;

    bool drag;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.DragEvent) return;
        var dragged = parameters.Get<IDraggableObject>(0);
        drag = dragged != null;
        rect.Object.Active = drag;
        if (dragged == null) return;
        Transform.SiblingIndex = int.MaxValue;
        icon.Picture = dragged.Icon ?? icon.Picture;
        shadow.Picture = icon.Picture?.Silhouette();
        Follow();
        StartRoutine(PickUp((dragged as Component)?.Transform.WorldScale / Transform.WorldScale ?? Vector3.One));
    }

    protected override void OnFirstFrame()
    {
        rect.Object.Active = false;
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
    }

    protected override void OnFrame()
    {
        if (drag) Follow();
    }

    void Follow() => rect.Position = new(InputState.Pointer, 0);

    /// <summary>Scales and tilts the ship as it is picked up.</summary>
    /// <param name="size">Scale of the ship in its berth.</param>
    IEnumerator<Wait> PickUp(Vector3 size)
    {
        for (var time = 0f; time < PickUpTime; time += Clock.Delta)
        {
            Show(Easing.Out(time / PickUpTime, 2));
            yield return Wait.NextFrame;
        }
        Show(1);

        void Show(float progress)
        {
            rect.LocalScale = size * float.Lerp(1, Size, progress);
            rect.LocalAngles = new(0, 0, Tilt * progress);
        }
    }
}
