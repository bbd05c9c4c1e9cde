using Qel.UI;

namespace Vrex.HERO;

/// <summary>Base class of windows with a row of tiles, one of which is selected by a tap or the arrow keys.</summary>
public abstract class WindowCarousel : Window
{
    const float LeastShareOfScreen = 0.9f;

    public DragSnapper dragger = null!;

    /// <summary>Index of the selected tile.</summary>
    protected int currentItem;

    /// <summary>Layout of the row's content. Widened so that it fills the screen.</summary>
    protected abstract LayoutItem? PlaceLayoutElement { get; }

    public static bool IsHorizontal() => Display.IsWide;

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
        UpdateMinimalContainerWidth();
        if (InputState.WentDown(Key.Left)) OnScrollLeftSkins();
        if (InputState.WentDown(Key.Right)) OnScrollRightSkins();
        base.OnFrame();
    }
}
