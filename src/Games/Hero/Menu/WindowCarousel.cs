using Qel.UI;

namespace Vrex.HERO;

/// <summary>A window with a strip of tiles, of which one is chosen by a tap or by the arrows.</summary>
public abstract class WindowCarousel : Window
{
    const float LeastShareOfScreen = 0.9f;

    public DragSnapper dragger = null!;

    /// <summary>It is drawn so much larger on a wide screen, where all else is small.</summary>
    public PopIn? panel;

    public float wideScale = 1.35f;

    /// <summary>The place of the chosen tile.</summary>
    protected int currentItem;

    bool isHorizontal;

    /// <summary>That of the strip's content.</summary>
    protected abstract LayoutItem? PlaceLayoutElement { get; }

    public static bool IsHorizontal() => CameraSystemHero.IsLandscape;

    public void OnScrollLeftSkins() => ScrollTo(currentItem - 1);
    public void OnScrollRightSkins() => ScrollTo(currentItem + 1);

    public void UpdateMinimalContainerWidth() => PlaceLayoutElement?.MinSize = new(Display.Size.X * LeastShareOfScreen, 0);

    protected void ScrollTo(int place)
    {
        if (dragger.ItemCount == 0) return;
        currentItem = Math.Clamp(place, 0, dragger.ItemCount - 1);
        dragger.SetItem(currentItem);
        Select(currentItem);
    }

    protected abstract void Select(int place);

    protected override void OnFrame()
    {
        if (isHorizontal != IsHorizontal()) Turn();
        UpdateMinimalContainerWidth();
        if (!FullScreenCover.IsShown && InputState.WentDown(Key.Left)) OnScrollLeftSkins();
        if (!FullScreenCover.IsShown && InputState.WentDown(Key.Right)) OnScrollRightSkins();
        base.OnFrame();
    }

    void Turn()
    {
        isHorizontal = !isHorizontal;
        if (panel == null) return;
        panel.scale = isHorizontal ? wideScale : 1;
        panel.Transform.LocalScale = new(panel.scale);
    }
}
