using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Which colliders touch or overlap. A solver names all of them after each step; what differs from the step before
/// is told, in an order that does not hang on the solver's: what has ended, then contacts, then triggers.
/// </summary>
sealed class ContactTracker(bool tellsStays)
{
    readonly Dictionary<Key, ContactPair> contactPairs = [];
    readonly List<ContactChange> contactChange = [];
    int step;

    enum Kind { ContactEnded, Left, Contact, ContactStays, Entered }

    record struct ContactPair(AnyCollider One, AnyCollider Other, int Step);

    readonly record struct ContactChange(Kind Kind, Key Key, Contact Contact, float When = 1)
    {
        internal (int, float, int, int) SortKey => ((int)Kind, When, Key.One, Key.Other);
    }

    /// <summary>The numbers of two colliders, the lower first.</summary>
    readonly record struct Key(int One, int Other, bool IsTrigger)
    {
        /// <summary>A record's own hash takes several times as long, and a crowd asks for thousands in a step.</summary>
        public override int GetHashCode() => One * 65599 + Other;
    }

    internal void EnsureCapacity(int count) => contactPairs.EnsureCapacity(count);

    internal void AddContact(in Contact contact)
    {
        if (Mark(contact.Mine, contact.Other, isTrigger: false, out var key, out var isNew) && (isNew || tellsStays))
            contactChange.Add(new(isNew ? Kind.Contact : Kind.ContactStays, key, contact.Mine.Number < contact.Other.Number ? contact : contact.Reversed));
    }

    /// <param name="when">At which share of the step: a bullet enters the wall before it enters whoever stands behind that.</param>
    internal void AddOverlap(AnyCollider one, AnyCollider other, float when = 1)
    {
        if (Mark(one, other, isTrigger: true, out var key, out var isNew) && isNew)
            contactChange.Add(new(Kind.Entered, key, one.Number < other.Number ? Between(one, other) : Between(other, one), when));
    }

    /// <summary>Whether a collider of that body met something on one of those layers in the last step.</summary>
    internal bool Touches(SceneObject body, uint layers)
    {
        foreach (var (one, other, _) in contactPairs.Values)
            if (Meets(one, other) || Meets(other, one)) return true;
        return false;

        bool Meets(AnyCollider mine, AnyCollider other) => mine.BodyObject == body && other.IsOn && (layers >> other.Object.Layer & 1) != 0;
    }

    internal void NotifyListeners()
    {
        NoteEnded();
        step++;
        contactChange.Sort(static (a, b) => a.SortKey.CompareTo(b.SortKey));
        foreach (var (kind, key, contact, _) in contactChange)
            if (kind is Kind.ContactEnded or Kind.Left || contact.Mine.IsOn && contact.Other.IsOn)
            {
                NotifyListeners(kind, contact);
                NotifyListeners(kind, contact.Reversed);
            }
            // Whoever was told before has switched one of them off: nobody hears of a beginning, so nobody must hear of its end.
            else if (kind != Kind.ContactStays) contactPairs.Remove(key);
        contactChange.Clear();
    }

    /// <returns>False if the two have been named before in this step.</returns>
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
                contactChange.Add(new(key.IsTrigger ? Kind.Left : Kind.ContactEnded, key, Between(contactPair.One, contactPair.Other)));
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
