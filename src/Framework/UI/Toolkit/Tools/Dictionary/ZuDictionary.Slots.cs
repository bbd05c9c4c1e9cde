/*
 * Stores entries in parallel arrays, where one slot number leads to the hash code, key, value and
 * next link of an entry. Insert looks for the key with FindIndex and, if it is new, has Occupy
 * take a slot through TakeSlot and link it with Chain. Remove unlinks a slot and puts it on the
 * free list, which TakeSlot uses up before it takes fresh slots or calls Grow. Initialize must run
 * before any lookup, since a bucket number is a remainder by the length of _Buckets.
 */
namespace ZuTools;

/// <summary>
/// Each entry has a slot. Those whose keys fall into the same bucket are chained, the newest first; free slots are
/// chained too, and used again from the last one freed.
/// </summary>
public partial class ZuDictionary<TKey, TValue>
{
    const int None = -1, PositiveBits = int.MaxValue;

    /// <summary>The first slot of each bucket.</summary>
    public int[] _Buckets = [];

    /// <summary>By slot; -1 for a free one.</summary>
    public int[] _HashCodes = [];

    /// <summary>The slot that follows in the chain.</summary>
    public int[] _Next = [];

    /// <summary>How many slots were ever used.</summary>
    public int _Count;

    /// <summary>Goes up with each change.</summary>
    public int _Version;
    public int _FreeList = None, _FreeCount;
    public TKey[] _Keys = [];
    public TValue[] _Values = [];

    readonly IEqualityComparer<TKey> comparer;

    public bool Remove(TKey key)
    {
        var hash = HashOf(key);
        // A reference to the link itself, at first the bucket's head and then a cell of _Next, so
        // that one assignment unlinks a slot wherever it stands. Removing 2 from the chain 5, 2, 0
        // sets _Next[5] to 0.
        ref var link = ref _Buckets[hash % _Buckets.Length];
        while (link != None && !IsAt(link, hash, key)) link = ref _Next[link];
        if (link == None) return false;
        var slot = link;
        link = _Next[slot];
        (_HashCodes[slot], _Next[slot], _Keys[slot], _Values[slot]) = (None, _FreeList, default!, default!);
        _FreeList = slot;
        _FreeCount++;
        _Version++;
        return true;
    }

    public void Clear()
    {
        // Freed slots count too, so a dictionary emptied by Remove is still reset here.
        if (_Count == 0) return;
        var version = _Version;
        Initialize(_Buckets.Length);
        (_Count, _FreeCount, _Version) = (0, 0, version + 1);
    }

    void Initialize(int capacity)
    {
        var size = PrimeHelper.GetPrime(capacity);
        (_Buckets, _HashCodes, _Next, _Keys, _Values) = (new int[size], new int[size], new int[size], new TKey[size], new TValue[size]);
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
        if (slot != None && add) throw new ArgumentException($"Key already exists: {key}");
        if (slot == None) slot = Occupy(key);
        _Values[slot] = value;
        _Version++;
    }

    int Occupy(TKey key)
    {
        var slot = TakeSlot();
        (_Keys[slot], _HashCodes[slot]) = (key, HashOf(key));
        Chain(slot);
        return slot;
    }

    int TakeSlot()
    {
        if (_FreeCount == 0)
        {
            // Reached only when no slot is free, so every slot that Grow chains again has a real
            // hash code, not -1.
            if (_Count == _Keys.Length) Grow(PrimeHelper.ExpandPrime(_Count));
            return _Count++;
        }
        var slot = _FreeList;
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
        _Buckets = new int[size];
        Array.Fill(_Buckets, None);
        for (var slot = 0; slot < _Count; slot++) Chain(slot);
    }

    void Chain(int slot)
    {
        ref var first = ref _Buckets[_HashCodes[slot] % _Buckets.Length];
        _Next[slot] = first;
        first = slot;
    }

    bool IsAt(int slot, int hash, TKey key) => _HashCodes[slot] == hash && comparer.Equals(_Keys[slot], key);

    int HashOf(TKey key)
    {
        ArgumentNullException.ThrowIfNull(key);
        // Without the sign bit the remainder is a valid bucket number, and no key can have the -1
        // that marks a free slot.
        return comparer.GetHashCode(key) & PositiveBits;
    }
}
