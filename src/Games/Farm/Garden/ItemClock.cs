namespace Vrex.UI.FARM;

/// <summary>A clock that can be placed in the garden and removed again.</summary>
public class ItemClock : UIBase
{
    public Transform Rect => Transform;

    public void DestroySelf() => Object.Destroy();
}
