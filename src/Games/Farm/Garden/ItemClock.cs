namespace Vrex.UI.FARM;

/// <summary>A clock that whoever needs one sets into the garden, and takes away again.</summary>
public class ItemClock : UIBase
{
    public Transform Rect => Transform;

    public void DestroySelf() => Object.Destroy();
}
