namespace Vrex.UI;

/// <summary>The base of the crowd battle's rows, tiles and labels.</summary>
public abstract class ItemCrowd : UIBase, IUIItem
{
    public abstract UIItemType ItemType { get; }

    public abstract void Initialize(params object?[] parameters);
    public void DestroySelf() => Object.Destroy();
}

/// <summary>What the crowd battle's windows and their items all do.</summary>
public static class CrowdUIExtensions
{
    public const string CoinIcon = "UI/Icons/Res/dollar_icon_320x320";

    /// <summary>Without a picture at that path it keeps the one it has.</summary>
    public static void Show(this Image image, string? path)
    {
        if (path is { Length: > 0 } && Resources.Load<Picture>(path) is { } picture) image.Picture = picture;
    }

    /// <summary>Now and then once a second, until its object is hidden.</summary>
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

    /// <summary>The text of that rank in a request; nothing if it is missing or empty.</summary>
    public static string? Text(this object?[] parameters, int index) => parameters.Get<string>(index) is { Length: > 0 } text ? text : null;
}
