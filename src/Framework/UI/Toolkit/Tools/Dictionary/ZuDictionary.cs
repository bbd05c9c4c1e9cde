using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace ZuTools;

/// <summary>A map whose whole state lies in public arrays and numbers, so that it can be stored with what owns it and come back as it was.</summary>
public partial class ZuDictionary<TKey, TValue> : IDictionary<TKey, TValue> where TKey : notnull
{
    public ZuDictionary() : this(0) { }
    public ZuDictionary(IEqualityComparer<TKey>? comparer) : this(0, comparer) { }

    public ZuDictionary(int capacity, IEqualityComparer<TKey>? comparer = null)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(capacity);
        this.comparer = comparer ?? EqualityComparer<TKey>.Default;
        Initialize(capacity);
    }

    public ZuDictionary(IDictionary<TKey, TValue> dictionary, IEqualityComparer<TKey>? comparer = null)
        : this(dictionary?.Count ?? throw new ArgumentNullException(nameof(dictionary)), comparer)
    {
        foreach (var (key, value) in dictionary) Add(key, value);
    }

    public int Count => _Count - _FreeCount;
    public bool IsReadOnly => false;
    public ICollection<TKey> Keys => [.. this.Select(pair => pair.Key)];
    public ICollection<TValue> Values => [.. this.Select(pair => pair.Value)];
    public Dictionary<TKey, TValue> AsDictionary => new(this);

    public TValue this[TKey key]
    {
        get => TryGetValue(key, out var value) ? value : throw new KeyNotFoundException($"{key}");
        set => Insert(key, value, add: false);
    }

    public TValue this[TKey key, TValue defaultValue] => TryGetValue(key, out var value) ? value : defaultValue;

    public void Add(TKey key, TValue value) => Insert(key, value, add: true);
    public void Add(KeyValuePair<TKey, TValue> item) => Add(item.Key, item.Value);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        var index = FindIndex(key);
        value = index >= 0 ? _Values[index] : default;
        return index >= 0;
    }

    public bool ContainsKey(TKey key) => FindIndex(key) >= 0;
    public bool ContainsValue(TValue value) => Values.Contains(value);
    public bool Contains(KeyValuePair<TKey, TValue> item) =>
        TryGetValue(item.Key, out var value) && EqualityComparer<TValue>.Default.Equals(value, item.Value);

    /// <summary>Only the key counts.</summary>
    public bool Remove(KeyValuePair<TKey, TValue> item) => Remove(item.Key);

    public void CopyTo(KeyValuePair<TKey, TValue>[] array, int index)
    {
        ArgumentNullException.ThrowIfNull(array);
        if (index < 0 || index > array.Length)
            throw new ArgumentOutOfRangeException(nameof(index), $"index = {index} array.Length = {array.Length}");
        if (array.Length - index < Count)
            throw new ArgumentException($"The number of elements in the dictionary ({Count}) is greater than the available space from index to the end of the destination array {array.Length}.");
        foreach (var pair in this) array[index++] = pair;
    }

    /// <summary>In the order of the slots. A change in between ends it with an error.</summary>
    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => Enumerate(_Version);

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    IEnumerator<KeyValuePair<TKey, TValue>> Enumerate(int version)
    {
        for (var i = 0; IsStill(version) && i < _Count; i++)
            if (_HashCodes[i] >= 0) yield return new(_Keys[i], _Values[i]);
    }

    bool IsStill(int version) => version == _Version
        ? true
        : throw new InvalidOperationException($"Enumerator version {version} != Dictionary version {_Version}");
}
