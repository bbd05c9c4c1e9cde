using ZuTools;

namespace Vrex.UI.FACULTY;

/// <summary>Loading screen. Shows the progress in a frame that opens to full width.</summary>
public class WindowLoadingScreenFaculty : COMMON.WindowLoadingWithCaption
{
    /// <summary>Index of the animation step that resizes the frame.</summary>
    const int ResizingStep = 2;

    const int FrameHeight = 100;

    /// <summary>View of the progress bar and its frame.</summary>
    public ZuView viewProgress = null!;

    /// <summary>Starts the animation. Not done earlier, since the view is a child of this window and is created later.</summary>
    protected override void Initialize()
    {
        base.Initialize();
        viewProgress.GetSet(UIAnimationEvent.Open)?.SetValueForItem(ResizingStep, new(viewProgress.Rect.Size.X, FrameHeight, 0, 0));
        viewProgress.PlayAnimation(UIAnimationEvent.Open);
    }

    protected override void LoadingProgress(float progress)
    {
        ZuDebug.Log(DebugType.Temp, "Progress {0}", progress);
        base.LoadingProgress(progress);
    }
}
