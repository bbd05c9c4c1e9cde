using Vrex;

namespace ZuTools;

/// <summary>
/// A bag of parameters: some in order, read by type and rank, others by name. Each writer gives the bag back, so that
/// calls can be chained.
/// </summary>
public partial class ZuParams
{
    readonly List<object> param = [];
    bool empty;
    object? id;

    public ZuParams(bool empty = false) => this.empty = empty;

    /// <summary>A new bag in which everything is missing, until something is added.</summary>
    public static ZuParams Empty => new ZuParamsEmpty();

    public Dictionary<object, object?> NamedParam => field ??= [];
    public int Count => param.Count;

    public static ZuParams New(params object?[] values) => new ZuParams().Add(values);

    /// <summary>Takes in what is there; of another bag all that it holds.</summary>
    public ZuParams Add(params object?[] values)
    {
        empty = false;
        foreach (var value in values)
            if (value is ZuParams bag) MergeNamed(bag).param.AddRange(bag.GetParam());
            else if (value != null) param.Add(value);
        return this;
    }

    public ZuParams AddIf(bool condition, params object?[] values) => condition ? Add(values) : this;

    public ZuParams AddByID(object? id, object? value)
    {
        if (!empty && id != null) NamedParam[id] = value;
        return this;
    }

    /// <summary>Takes the place of all values of exactly this type.</summary>
    public ZuParams Set<T>(T value)
    {
        if (empty) return this;
        param.RemoveAll(other => other.GetType() == typeof(T));
        return Add(value);
    }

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

    public ZuParams Merge(ZuParams other)
    {
        if (empty) return this;
        MergeID(other).MergeNamed(other).param.AddRange(other.GetParam());
        return this;
    }

    /// <summary>A bag of its own with the same things in it.</summary>
    public ZuParams Clone() => new ZuParams().Merge(this);

    public override string ToString() =>
        empty ? "Param: NULL" : $"Param: {(HasID() ? $"{{id='{id}'; " : "")}{ZuToolBox.ToStringF(param)}}}";
}
