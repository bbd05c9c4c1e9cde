namespace Vrex.UI;

/// <summary>Base class of list items, tiles and labels in the crowd game.</summary>
public abstract class ItemCrowd : UIBase, IUIItem
{
    public abstract UIItemType ItemType { get; }

    public abstract void Initialize(params object?[] parameters);
    public void DestroySelf() => Object.Destroy();
}

/// <summary>Helpers for the crowd game's windows and items.</summary>
public static class CrowdUIExtensions
{
    public const string CoinIcon = "UI/Icons/Res/dollar_icon_320x320";

    /// <summary>Sets the picture by its path. Keeps the current one if there is none at that path.</summary>
    public static void Show(this Image image, string? path)
    {
        if (path is { Length: > 0 } && Resources.Load<Picture>(path) is { } picture) image.Picture = picture;
    }

    /// <summary>Runs an action now and then once a second, until the owner's object is hidden.</summary>
    public static Routine EverySecond(this Component owner, Action action)
    {
        return owner.StartRoutine(Ticks());

        IEnumerator<Wait> Ticks()
        {
            while (true)
            {
                action();
                yield return Wait.Seconds(1);
            }
        }
    }

    /// <summary>Returns one of the texts among a message's parameters, or null if it is missing or empty.</summary>
    /// <param name="index">Position among the texts, from 0.</param>
    public static string? Text(this object?[] parameters, int index) => parameters.Get<string>(index) is { Length: > 0 } text ? text : null;
}
