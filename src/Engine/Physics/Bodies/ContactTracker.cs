using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Finds out which contacts and overlaps have begun or ended, and notifies listeners. A solver reports all current ones
/// after each step. Listeners are told in a fixed order: first what has ended, then contacts, then triggers.
/// </summary>
/// <param name="tellsStays">Whether listeners also hear of contacts that go on.</param>
sealed class ContactTracker(bool tellsStays)
{
    readonly Dictionary<Key, ContactPair> contactPairs = [];
    readonly List<ContactChange> contactChanges = [];
    int step;

    /// <summary>What has happened to a pair of colliders. Listeners are told in this order.</summary>
    enum Kind { ContactEnded, Left, Contact, ContactStays, Entered }

    /// <summary>Two colliders that touch or overlap, and the last step in which the solver reported them.</summary>
    record struct ContactPair(AnyCollider One, AnyCollider Other, int Step);

    /// <summary>A contact or overlap that has begun, goes on or has ended, to be told to listeners.</summary>
    /// <param name="When">Moment within the physics step, 0 to 1.</param>
    readonly record struct ContactChange(Kind Kind, Key Key, Contact Contact, float When = 1)
    {
        internal (int, float, int, int) SortKey => ((int)Kind, When, Key.One, Key.Other);
    }

    /// <summary>Key of a pair: the numbers of its two colliders, the lower one first.</summary>
    readonly record struct Key(int One, int Other, bool IsTrigger)
    {
        /// <summary>Returns a simple hash code. The default one of records is too slow for crowds, which look up thousands of pairs in a step.</summary>
        public override int GetHashCode() => One * 65599 + Other;
    }

    /// <summary>Reserves memory for this many pairs of colliders, so that a dense crowd allocates none during a step.</summary>
    internal void EnsureCapacity(int count) => contactPairs.EnsureCapacity(count);

    /// <summary>Reports that two colliders touch in this step, neither of them a trigger.</summary>
    internal void AddContact(in Contact contact)
    {
        if (Mark(contact.Mine, contact.Other, isTrigger: false, out var key, out var isNew) && (isNew || tellsStays))
            contactChanges.Add(new(isNew ? Kind.Contact : Kind.ContactStays, key, contact.Mine.Number < contact.Other.Number ? contact : contact.Reversed));
    }

    /// <summary>Reports that two colliders overlap in this step, at least one of them a trigger.</summary>
    /// <param name="when">Moment within the step, 0 to 1. A bullet enters a wall before it enters somebody behind the wall.</param>
    internal void AddOverlap(AnyCollider one, AnyCollider other, float when = 1)
    {
        if (Mark(one, other, isTrigger: true, out var key, out var isNew) && isNew)
            contactChanges.Add(new(Kind.Entered, key, one.Number < other.Number ? Between(one, other) : Between(other, one), when));
    }

    /// <summary>Whether any collider of a body touched or overlapped something on the given layers in the last step.</summary>
    /// <param name="layers">One bit for each layer.</param>
    internal bool Touches(SceneObject body, uint layers)
    {
        foreach (var (one, other, _) in contactPairs.Values)
            if (Meets(one, other) || Meets(other, one)) return true;
        return false;

        bool Meets(AnyCollider mine, AnyCollider other) => mine.BodyObject == body && other.IsOn && (layers >> other.Object.Layer & 1) != 0;
    }

    /// <summary>Tells listeners what has begun or ended since the last step.</summary>
    internal void NotifyListeners()
    {
        NoteEnded();
        step++;
        contactChanges.Sort(static (a, b) => a.SortKey.CompareTo(b.SortKey));
        foreach (var (kind, key, contact, _) in contactChanges)
            if (kind is Kind.ContactEnded or Kind.Left || contact.Mine.IsOn && contact.Other.IsOn)
            {
                NotifyListeners(kind, contact);
                NotifyListeners(kind, contact.Reversed);
            }
            // A listener has switched one of the two off: nobody was told of the beginning, so nobody must be told of the end.
            else if (kind != Kind.ContactStays) contactPairs.Remove(key);
        contactChanges.Clear();
    }

    /// <summary>Records that a pair was reported in this step.</summary>
    /// <returns>False if the pair has been reported in this step before.</returns>
    bool Mark(AnyCollider one, AnyCollider other, bool isTrigger, out Key key, out bool isNew)
    {
        if (one.Number > other.Number) (one, other) = (other, one);
        key = new(one.Number, other.Number, isTrigger);
        ref var contactPair = ref CollectionsMarshal.GetValueRefOrAddDefault(contactPairs, key, out var known);
        isNew = !known;
        if (isNew) contactPair = new(one, other, step);
        else if (contactPair.Step == step) return false;
        contactPair.Step = step;
        return true;
    }

    void NoteEnded()
    {
        foreach (var (key, contactPair) in contactPairs)
            if (contactPair.Step != step)
            {
                contactChanges.Add(new(key.IsTrigger ? Kind.Left : Kind.ContactEnded, key, Between(contactPair.One, contactPair.Other)));
                contactPairs.Remove(key);
            }
    }

    static Contact Between(AnyCollider one, AnyCollider other) => new(one, other, default, default, Points: 0);

    static void NotifyListeners(Kind kind, in Contact contact)
    {
        var (own, body) = (contact.Mine.Object, contact.Mine.BodyObject);
        NotifyListeners(own, kind, contact);
        if (body != null && body != own) NotifyListeners(body, kind, contact);
    }

    static void NotifyListeners(SceneObject thing, Kind kind, in Contact contact)
    {
        for (var i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is { IsOn: true } listener)
                try { NotifyListeners(listener, kind, contact); }
                catch (Exception error) { Log.Error(error, listener); }
    }

    static void NotifyListeners(Component listener, Kind kind, in Contact contact)
    {
        switch (kind)
        {
            case Kind.Contact: (listener as IContactListener)?.OnContact(contact); break;
            case Kind.ContactStays: (listener as IContactListener)?.OnContactStays(contact); break;
            case Kind.ContactEnded: (listener as IContactListener)?.OnContactEnded(contact); break;
            case Kind.Entered: (listener as ITriggerListener)?.OnEntered(contact.Mine, contact.Other); break;
            case Kind.Left: (listener as ITriggerListener)?.OnLeft(contact.Mine, contact.Other); break;
        }
    }
}
