using Vrex;

namespace ZuTools;

/// <summary>Helper methods of the UI toolkit. More general helpers are in <see cref="ExtensionMethods"/>.</summary>
public static partial class ZuToolBox
{
    const string Pictures = "UI/Icons/Elements/", EmptyPicture = "Stuff_Square_Empty", UnseenLayer = "Ignore Raycast";

    /// <summary>Target name with which an animation row refers to the whole view.</summary>
    public const string WholeViewAnimationTarget = "Entire";

    static ZuToolBox() => Game.Resetting += () => LastClickTime = 0;

    /// <summary>Time of the last stored click, in seconds since the start of the program.</summary>
    public static float LastClickTime { get; private set; }

    public static ZuResolutionParams? ResolutionParameters => MonoBehaviourBase.UI?.ResolutionParameters;

    /// <summary>Scale factor for views. Always 1, since the canvas scales them.</summary>
    public static float ResolutionScale => 1;

    /// <summary>Sets <see cref="LastClickTime"/> to the current time.</summary>
    public static void StoreClickTime() => LastClickTime = (float)Clock.RealTime;

    public static Picture? LoadSprite(string name) => Resources.Load<Picture>(Pictures + name);
    public static Picture? GetEmptySprite() => LoadSprite(EmptyPicture);

    public static bool GetResourceSprite(string name, out Picture? sprite) => (sprite = LoadSprite(name)) != null;

    /// <summary>Copies all entries into the target dictionary. Existing keys are overwritten.</summary>
    public static void MergeDict<K, V>(IDictionary<K, V> target, IDictionary<K, V>? addHash)
    {
        if (addHash == null || addHash == target) return;
        foreach (var (key, value) in addHash) target[key] = value;
    }

    public static K? GetKeyByValue<K, V>(IEnumerable<KeyValuePair<K, V>> dict, V value) =>
        dict.FirstOrDefault(entry => EqualityComparer<V>.Default.Equals(entry.Value, value)).Key;

    public static T[] ToArray<T>(IEnumerable<T>? source) => [.. source ?? []];

    /// <param name="count">Number of elements; 0 for all up to the end.</param>
    public static List<T> SubList<T>(IEnumerable<T>? source, int fromIndex = 0, int count = 0) =>
        [.. (source ?? []).Where((_, i) => i >= fromIndex && (count == 0 || i - fromIndex < count))];

    public static int GetMax(List<int> list) => list.DefaultIfEmpty(int.MinValue).Max();

    /// <summary>Converts a text to a list of switches, one for each character: "1" is true, anything else false.</summary>
    public static List<bool> StringToListOfBool(string source) => [.. source.Select(letter => letter == '1')];

    public static int EnumSize(Type type) => Enum.GetNames(type).Length;

    /// <summary>Shifts the index of an enum member, wrapping around at both ends.</summary>
    public static int EnumMath(Type type, int enumValue, int shiftValue)
    {
        var moved = enumValue + shiftValue;
        var count = Enum.GetValues(type).Length;
        return moved < 0 ? moved + count : moved >= count ? moved - count : moved;
    }

    /// <summary>Returns the enum member at a shifted index, wrapping around at both ends.</summary>
    public static T EnumMath<T>(int enumValue, int shiftValue) where T : struct, Enum =>
        Enum.GetValues<T>()[EnumMath(typeof(T), enumValue, shiftValue)];

    /// <summary>Parses an enum member from its exact name or its number.</summary>
    public static T ToEnum<T>(object value) where T : struct, Enum => Enum.Parse<T>($"{value}");

    /// <summary>Whether the value can be parsed as a member of the enum.</summary>
    public static bool Enamable<T>(object? value) where T : struct, Enum => Enum.TryParse<T>($"{value}", out _);

    public static List<T> ListFromEnum<T>() where T : struct, Enum => [.. Enum.GetValues<T>()];

    /// <summary>Adds all enum members that the list does not contain yet.</summary>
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

    /// <summary>Returns a random whole number from 0 to <paramref name="val"/> - 1.</summary>
    /// <param name="bothSignes">Whether the result may also be negative.</param>
    public static int GetRandom(int val, bool bothSignes = false) => ExtensionMethods.GetRandom(val, bothSignes);

    /// <summary>Returns a random whole number between two limits, excluding the upper one.</summary>
    public static int GetRandom(int from, int to) => ExtensionMethods.GetRandom(from, to);

    /// <summary>Returns a random whole number from 0 to <paramref name="val"/> - 1.</summary>
    /// <param name="bothSignes">Whether the result may also be negative.</param>
    public static int Rnd(int val, bool bothSignes = false) => GetRandom(val, bothSignes);

    /// <summary>Returns a random number from 0 to <paramref name="val"/>.</summary>
    /// <param name="bothSignes">Whether the result may also be negative.</param>
    public static float GetRandomF(float val, bool bothSignes = false) => ExtensionMethods.GetRandomF(val, bothSignes);

    /// <summary>Returns true or false at random, each half of the time.</summary>
    public static bool _50x50() => ExtensionMethods._50x50();

    /// <summary>Returns the value, with its sign changed half of the time.</summary>
    public static int GetNegative_50x50(int val) => ExtensionMethods.GetNegative_50x50(val);

    /// <summary>Returns a random element; the default value if the list is empty.</summary>
    public static T? Rnd<T>(List<T> list) => list.GetAtRandom();

    /// <summary>Returns a random element of a list between two indices, without the upper one. If both are equal, returns the element at that index.</summary>
    public static T? GetAtRandom<T>(List<T> list, int minIndex = 0, int maxIndex = int.MaxValue, bool remove = false) =>
        list.GetAtRandom(minIndex, maxIndex == Math.Max(minIndex, 0) ? maxIndex + 1 : maxIndex, remove);

    /// <summary>Creates a colour from components of 0 to 255.</summary>
    public static Color GetColor(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <param name="packed">Colour as one number, with red in the lowest byte, then green, blue and alpha.</param>
    public static Color GetColor(uint packed) => GetColor((byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), (byte)(packed >> 24));

    /// <summary>Returns the colour with another opacity, from 0 to 1.</summary>
    public static Color SetAlpha(Color color, float a) => color.SetAlpha(a);

    public static Vector3 GetV3(Vector2 v, float z = 0) => new(v, z);

    /// <summary>Rounds both components to the nearest whole number. Halves are rounded to the even neighbour.</summary>
    public static Vector2 Round(Vector2 v) => Vector2.Round(v);

    /// <summary>Rounds all components to the nearest whole number. Halves are rounded to the even neighbour.</summary>
    public static Vector3 Round(Vector3 v) => Vector3.Round(v);

    /// <summary>Removes the fractions of both components.</summary>
    public static Vector2 Clamp(Vector2 v) => Vector2.Truncate(v);

    /// <summary>Removes the fractions of all components.</summary>
    public static Vector3 Clamp(Vector3 v) => Vector3.Truncate(v);

    /// <summary>Returns the first object below the parent with this name or path. Direct children are checked before deeper levels.</summary>
    public static Transform? FindDeepChild(Transform aParent, string aName) => aParent.FindRecursively(aName);

    /// <summary>Adds components of type T below an object to the list: all of them, or only the topmost of each branch.</summary>
    public static void GetChildObjects<T>(Transform transform, List<T> list, bool allOfThem = false) where T : class
    {
        foreach (var child in transform.Children)
        {
            var found = child.Object.Get<T>();
            if (found != null) list.Add(found);
            if (found == null || allOfThem) GetChildObjects(child, list, allOfThem);
        }
    }

    /// <summary>Returns the nearest component of type T above the object.</summary>
    public static T? GetParentObject<T>(Transform transform) where T : class => transform.Parent?.Object.GetAbove<T>();

    /// <summary>Returns the position of an item in a row of equal items that is centred on 0.</summary>
    public static float GetCenteredItemPos(int itemsCount, int itemIndex, float itemSize, float spacing) =>
        ExtensionMethods.GetCenteredItemPos(itemsCount, itemIndex, itemSize, spacing);

    /// <summary>Whether the object is the first one hit by a ray from the main camera through this pixel.</summary>
    public static bool RayCastHit(Vector2 input, SceneObject go) => RayCastHit(input)?.Collider.Object == go;

    /// <summary>Returns the first object hit by a ray from the main camera through this pixel, at any distance; null if there is none.</summary>
    /// <param name="ignore">Whether to skip objects on the layer "Ignore Raycast", if the game has that layer.</param>
    public static Hit? RayCastHit(Vector2 input, bool ignore = true)
    {
        var layers = ignore && Layers.Exists(UnseenLayer) ? ~LayerMask.Of(UnseenLayer) : LayerMask.All;
        return Camera.Main is { } camera && PhysicsWorld.Raycast(camera.RayThrough(input), float.PositiveInfinity, out var hit, layers, triggers: true) ? hit : null;
    }

    /// <summary>Adds a widget to the list for each image and label below the object, except those of nested views.</summary>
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
