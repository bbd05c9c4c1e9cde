namespace Engine;

public static class Pointer
{
    internal static void Update() { }
    internal static void Reset() { }
}
