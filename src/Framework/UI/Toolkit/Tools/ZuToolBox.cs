using Vrex;

namespace ZuTools;

/// <summary>The toolkit's helpers, one file a concern. What all the system needs lies in <see cref="ExtensionMethods"/>.</summary>
public static partial class ZuToolBox
{
    const string Pictures = "UI/Icons/Elements/", EmptyPicture = "Stuff_Square_Empty";

    /// <summary>What a row of an animation set calls the view as a whole.</summary>
    public const string WholeViewAnimationTarget = "Entire";

    static ZuToolBox() => Game.Resetting += () => LastClickTime = 0;

    /// <summary>Seconds since the start.</summary>
    public static float LastClickTime { get; private set; }

    public static ZuResolutionParams? ResolutionParameters => MonoBehaviourBase.UI?.ResolutionParameters;

    public static void StoreClickTime() => LastClickTime = (float)Clock.RealTime;

    public static Picture? LoadSprite(string name) => Resources.Load<Picture>(Pictures + name);
    public static Picture? GetEmptySprite() => LoadSprite(EmptyPicture);

    public static bool GetResourceSprite(string name, out Picture? sprite) => (sprite = LoadSprite(name)) != null;
}
