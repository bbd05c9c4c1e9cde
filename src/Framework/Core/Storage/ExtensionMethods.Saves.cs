namespace Vrex;

public static partial class ExtensionMethods
{
    public static int Get(this SaveKey key, int defaultValue) => Saves.Get(key, defaultValue);
    public static float Get(this SaveKey key, float defaultValue) => Saves.Get(key, defaultValue);
    public static string Get(this SaveKey key, string defaultValue) => Saves.Get(key, defaultValue);

    public static void Set(this SaveKey key, int value) => Saves.Set(key, value);
    public static void Set(this SaveKey key, float value) => Saves.Set(key, value);
    public static void Set(this SaveKey key, string value) => Saves.Set(key, value);
}
