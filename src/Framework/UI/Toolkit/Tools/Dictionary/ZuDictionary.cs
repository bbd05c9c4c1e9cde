/*
 * Maps keys to values with a chained hash table, and lists them in slot order rather than in the
 * order of adding once freed slots are used again. Lookups go through FindIndex; the indexer's
 * setter and Add both go through Insert, which differs only in whether an existing key is
 * overwritten or refused. Insert and Remove raise _Version, and an Enumerator compares it with the
 * number it started with. The constructors call Initialize first, because even a lookup in an
 * empty dictionary needs at least one bucket.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace ZuTools;

/// <summary>A dictionary whose whole state is in public arrays and numbers, so that it can be saved and restored with its owner.</summary>
public class ZuDictionary<TKey, TValue> : IDictionary<TKey, TValue> where TKey : notnull
{
    const int None = -1, PositiveBits = int.MaxValue;

    public ZuDictionary() : this(0) { }
    public ZuDictionary(IEqualityComparer<TKey>? comparer) : this(0, comparer) { }

    public ZuDictionary(int capacity, IEqualityComparer<TKey>? comparer = null)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(capacity);
        // The comparer is not among the public arrays. Stored hash codes and chains can only be
        // searched with a comparer that gives the same codes.
        this.comparer = comparer ?? EqualityComparer<TKey>.Default;
        Initialize(capacity);
    }

    /// <summary>
    /// The null check sits in the argument because the other constructor runs before this body.
    /// Keys that differ in the source but are equal for the given comparer make Add throw.
    /// </summary>
    public ZuDictionary(IDictionary<TKey, TValue> dictionary, IEqualityComparer<TKey>? comparer = null)
        : this(dictionary?.Count ?? throw new ArgumentNullException(nameof(dictionary)), comparer)
    {
        foreach (var (key, value) in dictionary) Add(key, value);
    }

    /// <summary>Index of the first slot of each bucket; -1 if the bucket is empty.</summary>
    public int[] _Buckets = [];

    /// <summary>Hash code of the key in each slot; -1 if the slot is free.</summary>
    public int[] _HashCodes = [];

    /// <summary>Index of the next slot in the same bucket; -1 at the end.</summary>
    public int[] _Next = [];

    /// <summary>Number of slots that have ever been used, including freed ones.</summary>
    public int _Count;

    /// <summary>Number that increases with each change, so that enumerators notice it.</summary>
    public int _Version;

    /// <summary>First slot of the list of freed slots, -1 if there is none, and the length of that list.</summary>
    public int _FreeList = None, _FreeCount;
    public TKey[] _Keys = [];
    public TValue[] _Values = [];

    readonly IEqualityComparer<TKey> comparer;

    public int Count => _Count - _FreeCount;
    public bool IsReadOnly => false;
    /// <summary>
    /// A new list at each call, which does not follow later changes.
    /// </summary>
    public ICollection<TKey> Keys => [.. this.Select(pair => pair.Key)];
    public ICollection<TValue> Values => [.. this.Select(pair => pair.Value)];
    /// <summary>
    /// A copy that compares keys by their default equality, not by this dictionary's comparer.
    /// </summary>
    public Dictionary<TKey, TValue> AsDictionary => new(this);

    public TValue this[TKey key]
    {
        get => TryGetValue(key, out var value) ? value : throw new KeyNotFoundException($"{key}");
        set => Insert(key, value, add: false);
    }

    /// <summary>
    /// A missing key gives the default without being added.
    /// </summary>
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
    /// <summary>
    /// Copies all values first, then searches them one by one with their default equality.
    /// </summary>
    public bool ContainsValue(TValue value) => Values.Contains(value);
    public bool Contains(KeyValuePair<TKey, TValue> item) =>
        TryGetValue(item.Key, out var value) && EqualityComparer<TValue>.Default.Equals(value, item.Value);

    /// <summary>Removes the entry with this key, whatever its value.</summary>
    public bool Remove(KeyValuePair<TKey, TValue> item) => Remove(item.Key);

    public void CopyTo(KeyValuePair<TKey, TValue>[] array, int index)
    {
        ArgumentNullException.ThrowIfNull(array);
        if (index < 0 || index > array.Length)
            throw new ArgumentOutOfRangeException(nameof(index), $"index = {index} array.Length = {array.Length}");
        // Checked before the first write, so an array that is too short is left untouched. An
        // index equal to the array's length passes only if the dictionary is empty.
        if (array.Length - index < Count)
            throw new ArgumentException($"The number of elements in the dictionary ({Count}) is greater than the available space from index to the end of the destination array {array.Length}.");
        foreach (var pair in this) array[index++] = pair;
    }

    /// <summary>Enumerates the entries in the order of their slots. Throws if the dictionary changes meanwhile.</summary>
    public Enumerator GetEnumerator() => new(this);

    IEnumerator<KeyValuePair<TKey, TValue>> IEnumerable<KeyValuePair<TKey, TValue>>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Enumerates the slots that are in use.</summary>
    public struct Enumerator(ZuDictionary<TKey, TValue> map) : IEnumerator<KeyValuePair<TKey, TValue>>
    {
        readonly int version = map._Version;
        /// <summary>
        /// The next slot to look at, not that of Current.
        /// </summary>
        int slot;

        public KeyValuePair<TKey, TValue> Current { get; private set; }
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            CheckVersion();
            while (slot < map._Count && map._HashCodes[slot] == None) slot++;
            Current = slot < map._Count ? new(map._Keys[slot], map._Values[slot]) : default;
            // Moves on even at the end. With slots 0 and 2 in use, 1 free and _Count 3, the calls
            // yield slot 0, then slot 2, then false with a default Current.
            return slot++ < map._Count;
        }

        public void Reset()
        {
            CheckVersion();
            (slot, Current) = (0, default);
        }

        public readonly void Dispose() { }

        readonly void CheckVersion()
        {
            if (version != map._Version) throw new InvalidOperationException($"Enumerator version {version} != Dictionary version {map._Version}");
        }
    }

    public bool Remove(TKey key)
    {
        var hash = HashOf(key);
        ref var link = ref _Buckets[hash % _Buckets.Length];
        while (link != None && !IsAt(link, hash, key)) link = ref _Next[link];
        if (link == None) return false;
        // Copied before the next line, which changes what link refers to.
        var slot = link;
        link = _Next[slot];
        _HashCodes[slot] = None;
        // Only after the chain has been closed above, since this cell held the rest of it. From
        // here on it links free slots.
        _Next[slot] = _FreeList;
        // Clearing key and value lets go of the objects they refer to while the slot is free.
        _Keys[slot] = default!;
        _Values[slot] = default!;
        _FreeList = slot;
        _FreeCount++;
        _Version++;
        return true;
    }

    public void Clear()
    {
        if (_Count == 0) return;
        var version = _Version;
        Initialize(_Buckets.Length);
        _Count = 0;
        _FreeCount = 0;
        // Counts on from the old number instead of starting again at 0, so that enumerators
        // created earlier still notice the change.
        _Version = version + 1;
    }

    void Initialize(int capacity)
    {
        var size = PrimeHelper.GetPrime(capacity);
        _Buckets = new int[size];
        _HashCodes = new int[size];
        _Next = new int[size];
        _Keys = new TKey[size];
        _Values = new TValue[size];
        Array.Fill(_Buckets, None);
        _FreeList = None;
    }

    int FindIndex(TKey key)
    {
        var hash = HashOf(key);
        var slot = _Buckets[hash % _Buckets.Length];
        while (slot != None && !IsAt(slot, hash, key)) slot = _Next[slot];
        return slot;
    }

    void Insert(TKey key, TValue value, bool add)
    {
        var slot = FindIndex(key);
        // Thrown before anything is changed, so a refused key leaves entries and version as they
        // were.
        if (slot != None && add) throw new ArgumentException($"Key already exists: {key}");
        if (slot == None) slot = Occupy(key);
        _Values[slot] = value;
        _Version++;
    }

    int Occupy(TKey key)
    {
        // Must come before Chain, as it may replace _Buckets with a longer array.
        var slot = TakeSlot();
        (_Keys[slot], _HashCodes[slot]) = (key, HashOf(key));
        Chain(slot);
        return slot;
    }

    int TakeSlot()
    {
        if (_FreeCount == 0)
        {
            // Doing this before _Count goes up keeps the new slot, which has no key yet, out of
            // the chains that Grow rebuilds.
            if (_Count == _Keys.Length) Grow(PrimeHelper.ExpandPrime(_Count));
            return _Count++;
        }
        var slot = _FreeList;
        // Read now, because Chain will overwrite this cell with a bucket link.
        _FreeList = _Next[slot];
        _FreeCount--;
        return slot;
    }

    void Grow(int size)
    {
        Array.Resize(ref _HashCodes, size);
        Array.Resize(ref _Next, size);
        Array.Resize(ref _Keys, size);
        Array.Resize(ref _Values, size);
        // Entries keep their slots, but their buckets depend on the length: hash 10 is in bucket 1
        // of 3, but in bucket 3 of 7. All chains are therefore built anew.
        _Buckets = new int[size];
        Array.Fill(_Buckets, None);
        for (var slot = 0; slot < _Count; slot++) Chain(slot);
    }

    void Chain(int slot)
    {
        // Needs the slot's hash code to be set already. An empty bucket holds -1, which then
        // becomes the end mark of the new chain.
        ref var first = ref _Buckets[_HashCodes[slot] % _Buckets.Length];
        _Next[slot] = first;
        first = slot;
    }

    /// <summary>
    /// Comparing the hash codes first spares most calls of the comparer; equal codes alone do not
    /// prove equal keys.
    /// </summary>
    bool IsAt(int slot, int hash, TKey key) => _HashCodes[slot] == hash && comparer.Equals(_Keys[slot], key);

    int HashOf(TKey key)
    {
        ArgumentNullException.ThrowIfNull(key);
        // Turns a code of -1 into 2147483647, for example.
        return comparer.GetHashCode(key) & PositiveBits;
    }
}
