using Vrex;

namespace ZuTools;

/// <summary>The toolkit's helpers, one file a concern. What all the system needs lies in <see cref="ExtensionMethods"/>.</summary>
public static partial class ZuToolBox
{
    const string Pictures = "UI/Icons/Elements/", EmptyPicture = "Stuff_Square_Empty", UnseenLayer = "Ignore Raycast";

    /// <summary>What a row of an animation set calls the view as a whole.</summary>
    public const string WholeViewAnimationTarget = "Entire";

    static ZuToolBox() => Game.Resetting += () => LastClickTime = 0;

    /// <summary>Seconds since the start.</summary>
    public static float LastClickTime { get; private set; }

    public static ZuResolutionParams? ResolutionParameters => MonoBehaviourBase.UI?.ResolutionParameters;

    /// <summary>The canvas scales the views, so they need no factor of their own.</summary>
    public static float ResolutionScale => 1;

    public static void StoreClickTime() => LastClickTime = (float)Clock.RealTime;

    public static Picture? LoadSprite(string name) => Resources.Load<Picture>(Pictures + name);
    public static Picture? GetEmptySprite() => LoadSprite(EmptyPicture);

    public static bool GetResourceSprite(string name, out Picture? sprite) => (sprite = LoadSprite(name)) != null;

    /// <summary>Takes over the entries of the other map, also in place of own ones.</summary>
    public static void MergeDict<K, V>(IDictionary<K, V> target, IDictionary<K, V>? addHash)
    {
        if (addHash == null || addHash == target) return;
        foreach (var (key, value) in addHash) target[key] = value;
    }

    public static K? GetKeyByValue<K, V>(IEnumerable<KeyValuePair<K, V>> dict, V value) =>
        dict.FirstOrDefault(entry => EqualityComparer<V>.Default.Equals(entry.Value, value)).Key;

    public static T[] ToArray<T>(IEnumerable<T>? source) => [.. source ?? []];

    /// <param name="count">0 for all to the end.</param>
    public static List<T> SubList<T>(IEnumerable<T>? source, int fromIndex = 0, int count = 0) =>
        [.. (source ?? []).Where((_, i) => i >= fromIndex && (count == 0 || i - fromIndex < count))];

    public static int GetMax(List<int> list) => list.DefaultIfEmpty(int.MinValue).Max();

    /// <summary>Reads one switch from each character: "1" is on.</summary>
    public static List<bool> StringToListOfBool(string source) => [.. source.Select(letter => letter == '1')];

    public static int EnumSize(Type type) => Enum.GetNames(type).Length;

    /// <summary>One step on or back among the members, from the last to the first and the other way round.</summary>
    public static int EnumMath(Type type, int enumValue, int shiftValue)
    {
        var moved = enumValue + shiftValue;
        var count = Enum.GetValues(type).Length;
        return moved < 0 ? moved + count : moved >= count ? moved - count : moved;
    }

    public static T EnumMath<T>(int enumValue, int shiftValue) where T : struct, Enum =>
        Enum.GetValues<T>()[EnumMath(typeof(T), enumValue, shiftValue)];

    /// <summary>Reads a name, exactly as written, or a number.</summary>
    public static T ToEnum<T>(object value) where T : struct, Enum => Enum.Parse<T>($"{value}");
    public static bool Enamable<T>(object? value) where T : struct, Enum => Enum.TryParse<T>($"{value}", out _);

    public static List<T> ListFromEnum<T>() where T : struct, Enum => [.. Enum.GetValues<T>()];

    /// <summary>Adds the members that the list lacks.</summary>
    public static List<T> AddEnumValues<T>(List<T> source) where T : struct, Enum
    {
        source.AddRange(Enum.GetValues<T>().Except(source));
        return source;
    }

    public static string[] EnumToStringArray(Type? enumType) => enumType == null ? [] : Enum.GetNames(enumType);
    public static List<string> EnumToStringList(Type? enumType) => [.. EnumToStringArray(enumType)];

    public static void EnumToObjectList(List<object> list, Type? enumType)
    {
        list.Clear();
        list.AddRange(EnumToStringArray(enumType));
    }

    public static List<T> EnumToObjectList<T>(Type? enumType) => enumType == null ? [] : [.. Enum.GetValues(enumType).Cast<T>()];

    public static int GetRandom(int val, bool bothSignes = false) => ExtensionMethods.GetRandom(val, bothSignes);
    public static int GetRandom(int from, int to) => ExtensionMethods.GetRandom(from, to);
    public static int Rnd(int val, bool bothSignes = false) => GetRandom(val, bothSignes);
    public static float GetRandomF(float val, bool bothSignes = false) => ExtensionMethods.GetRandomF(val, bothSignes);
    public static bool _50x50() => ExtensionMethods._50x50();
    public static int GetNegative_50x50(int val) => ExtensionMethods.GetNegative_50x50(val);
    public static T? Rnd<T>(List<T> list) => list.GetAtRandom();

    /// <summary>Where the two places are the same, it is the element there.</summary>
    public static T? GetAtRandom<T>(List<T> list, int minIndex = 0, int maxIndex = int.MaxValue, bool remove = false) =>
        list.GetAtRandom(minIndex, maxIndex == Math.Max(minIndex, 0) ? maxIndex + 1 : maxIndex, remove);

    /// <summary>A colour whose parts are given from 0 to 255.</summary>
    public static Color GetColor(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <param name="packed">Red in the lowest byte, then green, blue and alpha.</param>
    public static Color GetColor(uint packed) => GetColor((byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), (byte)(packed >> 24));
    public static Color SetAlpha(Color color, float a) => color.SetAlpha(a);

    public static Vector3 GetV3(Vector2 v, float z = 0) => new(v, z);

    /// <summary>To the nearest whole numbers; halves go to the even neighbour.</summary>
    public static Vector2 Round(Vector2 v) => Vector2.Round(v);
    public static Vector3 Round(Vector3 v) => Vector3.Round(v);

    /// <summary>Without the fractions.</summary>
    public static Vector2 Clamp(Vector2 v) => Vector2.Truncate(v);
    public static Vector3 Clamp(Vector3 v) => Vector3.Truncate(v);

    /// <summary>The first object of that name or path, where own children come before those further down.</summary>
    public static Transform? FindDeepChild(Transform aParent, string aName) => aParent.FindRecursively(aName);

    /// <summary>The topmost T of each branch below, or every one.</summary>
    public static void GetChildObjects<T>(Transform transform, List<T> list, bool allOfThem = false) where T : class
    {
        foreach (var child in transform.Children)
        {
            var found = child.Object.Get<T>();
            if (found != null) list.Add(found);
            if (found == null || allOfThem) GetChildObjects(child, list, allOfThem);
        }
    }

    /// <summary>The nearest T above the object.</summary>
    public static T? GetParentObject<T>(Transform transform) where T : class => transform.Parent?.Object.GetAbove<T>();

    public static float GetCenteredItemPos(int itemsCount, int itemIndex, float itemSize, float spacing) =>
        ExtensionMethods.GetCenteredItemPos(itemsCount, itemIndex, itemSize, spacing);

    /// <summary>Whether that object is the first thing that the main camera sees at this pixel.</summary>
    public static bool RayCastHit(Vector2 input, SceneObject go) => RayCastHit(input)?.Collider.Object == go;

    /// <summary>The first thing that the main camera sees at this pixel, however far.</summary>
    /// <param name="ignore">Whether it passes what lies on the layer "Ignore Raycast", in a game that has one.</param>
    public static Hit? RayCastHit(Vector2 input, bool ignore = true)
    {
        var layers = ignore && Layers.Exists(UnseenLayer) ? ~LayerMask.Of(UnseenLayer) : LayerMask.All;
        return Camera.Main is { } camera && PhysicsWorld.Raycast(camera.RayThrough(input), float.PositiveInfinity, out var hit, layers, triggers: true) ? hit : null;
    }

    /// <summary>A widget for each image and label below, except for those that belong to another view.</summary>
    public static void GetFreeWidgets(Transform transform, List<ZuWidget> list)
    {
        foreach (var child in transform.Children)
        {
            if (child.Object.Get<ZuView>() != null) continue;
            if (child.Object.Get<Image>() is { } image) list.Add(new(image));
            if (child.Object.Get<Label>() is { } label) list.Add(new(label));
            GetFreeWidgets(child, list);
        }
    }
}
