using ZuTools;

namespace Vrex.UI.FACULTY;

/// <summary>Loading screen. Shows the progress in a frame that opens to full width.</summary>
public class WindowLoadingScreenFaculty : COMMON.WindowLoadingWithCaption
{
    /// <summary>Index of the animation step that resizes the frame, and the frame's final height.</summary>
    const int UnfoldingRow = 2, FrameHeight = 100;

    public ZuView viewProgress = null!;

    /// <summary>Starts the animation. Not done earlier, since the view is a child of this window and is created later.</summary>
    protected override void Initialize()
    {
        base.Initialize();
        viewProgress.GetSet(UIAnimationEvent.Open)?.SetValueForItem(UnfoldingRow, new(viewProgress.Rect.Size.X, FrameHeight, 0, 0));
        viewProgress.PlayAnimation(UIAnimationEvent.Open);
    }

    protected override void LoadingProgress(float progress)
    {
        ZuDebug.Log(DebugType.Temp, "Progress {0}", progress);
        base.LoadingProgress(progress);
    }
}
