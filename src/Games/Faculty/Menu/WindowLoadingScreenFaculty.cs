using ZuTools;

namespace Vrex.UI.FACULTY;

/// <summary>Shows how far the profile has been read, in a frame that unfolds to the width of its view.</summary>
public class WindowLoadingScreenFaculty : COMMON.WindowLoadingWithCaption
{
    /// <summary>The row of the opening set that sizes the frame, and the height to which it does.</summary>
    const int UnfoldingRow = 2, FrameHeight = 100;

    public ZuView viewProgress = null!;

    /// <summary>No sooner than this: the view lies below the window, and is created after it.</summary>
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
