using System.Reflection;

namespace Vrex;

/// <summary>Copies records with everything they contain. An object that two records share is copied once and shared by their copies.</summary>
sealed class DeepCopier
{
    const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Func<object, object> shallowCopy =
        typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

    /// <summary>
    /// Whether copies refer to the same object instead of a copy of it. True for scene objects, the player's data, loaded
    /// resources and immutable objects.
    /// </summary>
    public static bool IsShared(object thing) =>
        thing is string or Type or Component or SceneObject or Transform or Data or Delegate || Resources.CanLoad(thing.GetType());

    public object? Copy(object? thing)
    {
        if (thing is null || thing.GetType().IsPrimitive || thing is Enum || IsShared(thing)) return thing;
        if (copies.TryGetValue(thing, out var known)) return known;
        var copy = copies[thing] = shallowCopy(thing);
        if (copy is Array array) CopyElements(array);
        else CopyFields(copy);
        return copy;
    }

    void CopyElements(Array array)
    {
        if (array.Rank != 1 || array.GetType().GetElementType()!.IsPrimitive) return;
        for (var i = 0; i < array.Length; i++) array.SetValue(Copy(array.GetValue(i)), i);
    }

    void CopyFields(object copy)
    {
        for (var type = copy.GetType(); type != null; type = type.BaseType)
            foreach (var field in type.GetFields(OwnFields))
                field.SetValue(copy, IsListener(field) ? null : Copy(field.GetValue(copy)));
    }

    /// <summary>Whether the field holds event listeners. Copies start without any, since listeners only know the original.</summary>
    static bool IsListener(FieldInfo field) => field.FieldType.IsAssignableTo(typeof(Delegate));
}

public static partial class ExtensionMethods
{
    /// <summary>Returns an independent copy of a record and everything in it. Use it to change values without changing the configuration.</summary>
    public static T? DeepCopy<T>(this T? other) where T : class
    {
        if (other is null) Log.Error("Error of Deep Copy! The object is null.");
        else if (DeepCopier.IsShared(other)) Log.Error("Error of Deep Copy! The type must be serializable.");
        else return (T)new DeepCopier().Copy(other)!;
        return null;
    }
}
