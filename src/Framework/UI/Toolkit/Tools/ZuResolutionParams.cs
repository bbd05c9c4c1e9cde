namespace ZuTools;

/// <summary>How this screen differs from the one for which the windows are laid out.</summary>
public class ZuResolutionParams
{
    public readonly Vector2 current;
    public readonly Vector2 previous;
    public readonly Vector2 dif;
    public readonly int proportionalWidth;
    public readonly int expectedHeight;
    public readonly float expectedHeightPercent;
    public readonly int proportionalWidthForWidthScreen;
    public readonly int difference;
    public readonly float widthPercent;
    public readonly float differencePercent;
    public readonly float correctionX;
    public readonly bool clampedX;
    public readonly bool clampedY;
    public readonly int fitInHeight;
    public readonly float fitInHeightPercent;

    /// <summary>The factor for one side where the other fills the screen, and 0 where that does not.</summary>
    public readonly float matchHeightDifWidth, matchWidthDifHeight;
    public readonly float matchHeightDifHeight = 1, matchWidthDifWidth = 1;

    /// <summary>What a width, or a height, of the layout is to be multiplied with on this screen.</summary>
    public readonly float difWidth;
    public readonly float difHeight;

    /// <param name="current">The screen in pixels.</param>
    /// <param name="previous">The screen of the layout.</param>
    /// <param name="match">Which side of the layout fills the screen: 0 its width, 1 its height, between them a mixture.</param>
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
