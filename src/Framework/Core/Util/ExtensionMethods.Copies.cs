namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>A record of its own with everything below it, so that changes to it leave the configuration alone.</summary>
    public static T? DeepCopy<T>(this T? other) where T : class
    {
        if (other is null) Log.Error("Error of Deep Copy! The object is null.");
        else if (DeepCopier.IsShared(other)) Log.Error("Error of Deep Copy! The type must be serializable.");
        else return (T)new DeepCopier().Copy(other)!;
        return null;
    }
}
