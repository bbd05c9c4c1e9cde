using System.Numerics;

namespace Engine;

/// <summary>Makes a button look pressed: changes its picture and moves its children down.</summary>
public sealed class PressedLook : Component, IPointerDown, IPointerUp
{
    Image? face;
    Picture? rest;
    bool isDown;

    /// <summary>Picture shown while the button is pressed; null keeps the normal one.</summary>
    public Picture? Picture { get; set; }

    /// <summary>Distance in canvas units by which the button's children move down.</summary>
    public float Sink { get; set; }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (Get<Button>() is not ({ Interactable: false } or { IsNew: true })) Show(down: true);
    }

    public void OnPointerUp(PointerEvent pointer) => Show(down: false);

    protected override void OnCreated() => face = Get<Image>();
    protected override void OnDisabled() => Show(down: false);

    void Show(bool down)
    {
        if (isDown == down) return;
        isDown = down;
        foreach (var child in Transform.Children) child.Offset += new Vector2(0, down ? -Sink : Sink);
        if (face == null) return;
        if (down) (rest, face.Picture) = (face.Picture, Picture ?? face.Picture);
        else if (face.Picture == Picture) face.Picture = rest;
    }
}
