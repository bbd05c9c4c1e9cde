namespace Vrex.UI.FARM;

/// <summary>Pictures of the farm's plain buttons. Their colour shows the button's state.</summary>
public static class ButtonPictures
{
    /// <summary>Returns the picture of a button.</summary>
    /// <param name="colour">"white", "green", "blue" or "yellow".</param>
    public static Picture? Of(string colour) => Resources.Load<Picture>("UI/Icons/Elements/button_square_" + colour);
}
