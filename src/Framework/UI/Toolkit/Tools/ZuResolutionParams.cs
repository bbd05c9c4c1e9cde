namespace ZuTools;

/// <summary>Compares the screen with the reference screen for which the windows are laid out.</summary>
public class ZuResolutionParams
{
    /// <summary>Size of the screen in pixels.</summary>
    public readonly Vector2 current;

    /// <summary>Size of the reference screen.</summary>
    public readonly Vector2 previous;

    /// <summary>Size of the screen minus that of the reference screen.</summary>
    public readonly Vector2 dif;

    /// <summary>Width that the reference screen would have at the actual height, in pixels.</summary>
    public readonly int proportionalWidth;

    /// <summary>Height that the reference screen would have at the actual width, in pixels.</summary>
    public readonly int expectedHeight;

    /// <summary><see cref="expectedHeight"/> divided by the actual height.</summary>
    public readonly float expectedHeightPercent;

    /// <summary>Reference width, enlarged by the ratio of the two screens' heights. Not used by the games.</summary>
    public readonly int proportionalWidthForWidthScreen;

    /// <summary>Pixels by which the screen is wider than <see cref="proportionalWidth"/>; negative if it is narrower.</summary>
    public readonly int difference;

    /// <summary>Actual width divided by <see cref="proportionalWidth"/>.</summary>
    public readonly float widthPercent;

    /// <summary><see cref="difference"/> as a share of <see cref="proportionalWidth"/>; 0 if the proportions are equal.</summary>
    public readonly float differencePercent;

    /// <summary>Width by which the screen exceeds the reference screen, in units of the layout; negative if it is narrower.</summary>
    public readonly float correctionX;

    /// <summary>Whether the screen is narrower in proportion than the reference screen.</summary>
    public readonly bool clampedX;

    /// <summary>Whether the screen is wider in proportion than the reference screen.</summary>
    public readonly bool clampedY;

    /// <summary>Height in pixels at which the layout keeps its proportions on a narrow screen; otherwise the screen's height.</summary>
    public readonly int fitInHeight;

    /// <summary><see cref="fitInHeight"/> divided by the actual height.</summary>
    public readonly float fitInHeightPercent;

    /// <summary>Reference size divided by actual size, along the side by which the layout is scaled. 0 if it is not scaled by that side.</summary>
    public readonly float matchHeightDifWidth, matchWidthDifHeight;

    /// <summary>Factors along the side by which the layout is scaled. Always 1.</summary>
    public readonly float matchHeightDifHeight = 1, matchWidthDifWidth = 1;

    /// <summary>Factor that converts a width in pixels to units of the layout. 0 if the layout is scaled by a mixture of both sides.</summary>
    public readonly float difWidth;

    /// <summary>Factor that converts a height in pixels to units of the layout. 0 if the layout is scaled by a mixture of both sides.</summary>
    public readonly float difHeight;

    /// <param name="current">Size of the screen in pixels.</param>
    /// <param name="previous">Size of the reference screen.</param>
    /// <param name="match">Side by which the layout is scaled: 0 for the width, 1 for the height, values between them for a mixture.</param>
    public ZuResolutionParams(Vector2 current, Vector2 previous, float match)
    {
        this.current = current;
        this.previous = previous;
        dif = current - previous;
        proportionalWidth = (int)(previous.X * (current.Y / previous.Y));
        expectedHeight = (int)(previous.Y * (current.X / previous.X));
        expectedHeightPercent = expectedHeight / current.Y;
        proportionalWidthForWidthScreen =
            (int)(previous.X * (MathF.Max(current.Y, previous.Y) / MathF.Min(current.Y, previous.Y)));
        difference = (int)(current.X - proportionalWidth);
        widthPercent = current.X / proportionalWidth;
        differencePercent = (float)difference / proportionalWidth;
        correctionX = previous.X * differencePercent;
        clampedX = current.X < proportionalWidth;
        clampedY = current.X > proportionalWidth;
        fitInHeight = (int)(clampedX ? current.Y * (differencePercent + 1) : current.Y);
        fitInHeightPercent = fitInHeight / current.Y;
        matchHeightDifWidth = match == 1 ? previous.Y / current.Y : 0;
        matchWidthDifHeight = match == 0 ? previous.X / current.X : 0;
        difWidth = difHeight = match == 0 ? matchWidthDifHeight : matchHeightDifWidth;
    }

    public override string ToString() =>
        $"<color=brown> Resolution {current}, expectedWidth: {proportionalWidth}({differencePercent}%), " +
        $"clampedX {clampedX}, height to fit: {fitInHeight} </color>";
}
