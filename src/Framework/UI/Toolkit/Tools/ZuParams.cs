using System.Diagnostics.CodeAnalysis;

namespace ZuTools;

/// <summary>
/// A collection of parameters, read by type and position or by name. Methods that change it return the collection, so
/// that calls can be chained.
/// </summary>
public class ZuParams
{
    readonly List<object> param = [];
    bool empty;
    object? id;

    public ZuParams(bool empty = false) => this.empty = empty;

    /// <summary>A new collection that counts as "no parameters" until something is added.</summary>
    public static ZuParams Empty => new ZuParamsEmpty();

    public Dictionary<object, object?> NamedParam => field ??= [];
    public int Count => param.Count;

    public static ZuParams New(params object?[] values) => new ZuParams().Add(values);

    /// <summary>Adds all values that are not null. If a value is another collection, its contents are added.</summary>
    public ZuParams Add(params object?[] values)
    {
        empty = false;
        foreach (var value in values)
            if (value is ZuParams bag) MergeNamed(bag).param.AddRange(bag.GetParam());
            else if (value != null) param.Add(value);
        return this;
    }

    public ZuParams AddIf(bool condition, params object?[] values) => condition ? Add(values) : this;

    /// <summary>Adds a named value.</summary>
    public ZuParams AddByID(object? id, object? value)
    {
        if (!empty && id != null) NamedParam[id] = value;
        return this;
    }

    /// <summary>Replaces all values of exactly this type.</summary>
    public ZuParams Set<T>(T value)
    {
        if (empty) return this;
        param.RemoveAll(other => other.GetType() == typeof(T));
        return Add(value);
    }

    /// <summary>Sets the id of the collection itself.</summary>
    public ZuParams ID(object? id)
    {
        this.id = id;
        return this;
    }

    public ZuParams MergeID(ZuParams other) => empty ? this : ID(other.id);

    public ZuParams MergeNamed(ZuParams other)
    {
        if (!empty) ZuToolBox.MergeDict(NamedParam, other.NamedParam);
        return this;
    }

    /// <summary>Adds the values of another collection and takes over its id.</summary>
    public ZuParams Merge(ZuParams other)
    {
        if (empty) return this;
        MergeID(other).MergeNamed(other).param.AddRange(other.GetParam());
        return this;
    }

    public ZuParams Clone() => new ZuParams().Merge(this);

    public override string ToString() =>
        empty ? "Param: NULL" : $"Param: {(HasID() ? $"{{id='{id}'; " : "")}{ZuToolBox.ToStringF(param)}}}";

    public bool _bool => Get<bool>();
    public int _int => Get<int>();
    public float _float => Get<float>();
    public string? _string => Get<string>();
    public Vector2 _vector2 => Get<Vector2>();
    public Vector3 _vector3 => Get<Vector3>();
    public Vector4 _vector4 => Get<Vector4>();

    /// <param name="def">Value to return if there is none; ignored unless its type is exactly T.</param>
    public T? Get<T>(int index = 0, object? def = null, bool searchBaseTypes = true)
    {
        if (empty) return default;
        var found = GetList<T>(searchBaseTypes);
        return index >= 0 && index < found.Count ? found[index] : Otherwise<T>(def);
    }

    public T? GetLast<T>(bool searchBaseTypes = true) => GetList<T>(searchBaseTypes).LastOrDefault();

    /// <summary>Returns all values of type T.</summary>
    public List<T> GetList<T>(bool searchBaseTypes = true)
    {
        var found = new List<T>();
        foreach (var value in param)
            for (var type = value.GetType(); type != null && type.IsAssignableTo(typeof(T)); type = searchBaseTypes ? BaseOf(type) : null)
                found.Add((T)value);
        return found;
    }

    public bool Contains<T>(bool searchBaseTypes = true) => GetList<T>(searchBaseTypes).Count > 0;
    public bool Contains<T>(T value, bool searchBaseTypes = false) => GetList<T>(searchBaseTypes).Contains(value);

    /// <summary>Returns the value at this position, whatever its type; null if there is none.</summary>
    public object? GetAt(int index = 0) => param.ElementAtOrDefault(index);
    public List<Type> GetTypes() => [.. param.Select(value => value.GetType()).Distinct()];
    public Type? GetTypeAt(int index = 0) => GetTypes().ElementAtOrDefault(index);
    public object[] GetParam() => [.. param];

    /// <summary>Returns the named value, or the default if it is missing or of another type.</summary>
    public T? GetByID<T>(object id, object? def = null, bool searchBaseTypes = true) =>
        !empty && TryGetByID<T>(id, out var found, searchBaseTypes) ? found : Otherwise<T>(def);

    /// <summary>Gets the value with this name, if its class is T or derives from T.</summary>
    public bool TryGetByID<T>(object id, [MaybeNullWhen(false)] out T res, bool searchBaseTypes = true)
    {
        res = default;
        if (!NamedParam.TryGetValue(id, out var value) || value == null)
            ZuDebug.Warning(DebugType.Params, "missing parameter of type {0} with ID '{1}'", typeof(T), id);
        else if (!IsOfClass(value.GetType(), typeof(T), searchBaseTypes))
            ZuDebug.Warning(DebugType.Params, "named parameter type mismatch: {0} {1} (should be {2})", typeof(T), id, value.GetType());
        else
        {
            res = (T)value;
            return true;
        }
        return false;
    }

    public bool ContainsByID(object id) => !empty && NamedParam.ContainsKey(id);

    public bool HasID() => id != null;

    /// <summary>Returns the id of the collection, if its type is exactly T.</summary>
    public T? GetID<T>()
    {
        if (id == null) return default;
        if (id.GetType() == typeof(T)) return (T)id;
        ZuDebug.Error(DebugType.Params, "ID type mismatch: {0} (should be {1})", typeof(T), id.GetType());
        return default;
    }

    static T? Otherwise<T>(object? def) => def?.GetType() == typeof(T) ? (T)def : default;

    static bool IsOfClass(Type? type, Type wanted, bool searchBaseTypes) =>
        type != null && (type == wanted || searchBaseTypes && IsOfClass(BaseOf(type), wanted, searchBaseTypes));

    /// <summary>Returns the base class; null instead of <see cref="object"/>, which every class derives from.</summary>
    static Type? BaseOf(Type type) => type.BaseType == typeof(object) ? null : type.BaseType;
}

/// <summary>Stands for "no parameters". Becomes an ordinary collection when something is added.</summary>
public class ZuParamsEmpty() : ZuParams(empty: true);
