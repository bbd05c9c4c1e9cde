namespace Vrex.UI.FARM;

/// <summary>Copies images, for effects that fly across the screen.</summary>
public static class ImageExtensions
{
    /// <summary>Returns a copy of an image in the same place on screen, but with another parent. The copy lies behind that parent's other children.</summary>
    public static Transform CopyTo(this Image image, Transform parent)
    {
        var copy = new SceneObject(image.Object.Name, parent).Add<Image>();
        copy.Picture = image.Picture;
        copy.CatchesPointer = false;
        var (rect, from) = (copy.Transform, image.Transform);
        rect.Size = from.Size;
        rect.Pivot = from.Pivot;
        rect.LocalScale = from.WorldScale / parent.WorldScale;
        rect.Position = from.Position;
        rect.SiblingIndex = 0;
        return rect;
    }
}
