namespace Vrex.UI.FARM;

/// <summary>The farm's plain buttons and tiles, whose colour tells their state.</summary>
public static class ButtonPictures
{
    /// <param name="colour">"white", "green", "blue" or "yellow".</param>
    public static Picture? Of(string colour) => Resources.Load<Picture>("UI/Icons/Elements/button_square_" + colour);
}
