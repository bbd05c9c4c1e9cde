using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Which colliders touch or overlap. A solver names all of them after each step; what differs from the step before
/// is told, in an order that does not hang on the solver's: what has ended, then contacts, then triggers.
/// </summary>
sealed class Meetings(bool tellsStays)
{
    readonly Dictionary<Key, Meeting> meetings = [];
    readonly List<News> news = [];
    int step;

    enum Kind { ContactEnded, Left, Contact, ContactStays, Entered }

    record struct Meeting(AnyCollider One, AnyCollider Other, int Step);

    readonly record struct News(Kind Kind, Key Key, Contact Contact, float When = 1)
    {
        internal (int, float, int, int) Turn => ((int)Kind, When, Key.One, Key.Other);
    }

    /// <summary>The numbers of two colliders, the lower first.</summary>
    readonly record struct Key(int One, int Other, bool IsTrigger)
    {
        /// <summary>A record's own hash takes several times as long, and a crowd asks for thousands in a step.</summary>
        public override int GetHashCode() => One * 65599 + Other;
    }

    internal void Expect(int count) => meetings.EnsureCapacity(count);

    internal void Touch(in Contact contact)
    {
        if (Mark(contact.Mine, contact.Other, isTrigger: false, out var key, out var isNew) && (isNew || tellsStays))
            news.Add(new(isNew ? Kind.Contact : Kind.ContactStays, key, contact.Mine.Number < contact.Other.Number ? contact : contact.Reversed));
    }

    /// <param name="when">At which share of the step: a bullet enters the wall before it enters whoever stands behind that.</param>
    internal void Overlap(AnyCollider one, AnyCollider other, float when = 1)
    {
        if (Mark(one, other, isTrigger: true, out var key, out var isNew) && isNew)
            news.Add(new(Kind.Entered, key, one.Number < other.Number ? Between(one, other) : Between(other, one), when));
    }

    /// <summary>Whether a collider of that body met something on one of those layers in the last step.</summary>
    internal bool Touches(SceneObject body, uint layers)
    {
        foreach (var (one, other, _) in meetings.Values)
            if (Meets(one, other) || Meets(other, one)) return true;
        return false;

        bool Meets(AnyCollider mine, AnyCollider other) => mine.BodyObject == body && other.IsOn && (layers >> other.Object.Layer & 1) != 0;
    }

    internal void Tell()
    {
        NoteEnded();
        step++;
        news.Sort(static (a, b) => a.Turn.CompareTo(b.Turn));
        foreach (var (kind, key, contact, _) in news)
            if (kind is Kind.ContactEnded or Kind.Left || contact.Mine.IsOn && contact.Other.IsOn)
            {
                Tell(kind, contact);
                Tell(kind, contact.Reversed);
            }
            // Whoever was told before has switched one of them off: nobody hears of a beginning, so nobody must hear of its end.
            else if (kind != Kind.ContactStays) meetings.Remove(key);
        news.Clear();
    }

    /// <returns>False if the two have been named before in this step.</returns>
    bool Mark(AnyCollider one, AnyCollider other, bool isTrigger, out Key key, out bool isNew)
    {
        if (one.Number > other.Number) (one, other) = (other, one);
        key = new(one.Number, other.Number, isTrigger);
        ref var meeting = ref CollectionsMarshal.GetValueRefOrAddDefault(meetings, key, out var known);
        isNew = !known;
        if (isNew) meeting = new(one, other, step);
        else if (meeting.Step == step) return false;
        meeting.Step = step;
        return true;
    }

    void NoteEnded()
    {
        foreach (var (key, meeting) in meetings)
            if (meeting.Step != step)
            {
                news.Add(new(key.IsTrigger ? Kind.Left : Kind.ContactEnded, key, Between(meeting.One, meeting.Other)));
                meetings.Remove(key);
            }
    }

    static Contact Between(AnyCollider one, AnyCollider other) => new(one, other, default, default, Points: 0);

    static void Tell(Kind kind, in Contact contact)
    {
        var (own, body) = (contact.Mine.Object, contact.Mine.BodyObject);
        Tell(own, kind, contact);
        if (body != null && body != own) Tell(body, kind, contact);
    }

    static void Tell(SceneObject thing, Kind kind, in Contact contact)
    {
        for (var i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is { IsOn: true } listener)
                try { Tell(listener, kind, contact); }
                catch (Exception error) { Log.Error(error, listener); }
    }

    static void Tell(Component listener, Kind kind, in Contact contact)
    {
        switch (kind)
        {
            case Kind.Contact: (listener as IContact)?.OnContact(contact); break;
            case Kind.ContactStays: (listener as IContact)?.OnContactStays(contact); break;
            case Kind.ContactEnded: (listener as IContact)?.OnContactEnded(contact); break;
            case Kind.Entered: (listener as ITrigger)?.OnEntered(contact.Mine, contact.Other); break;
            case Kind.Left: (listener as ITrigger)?.OnLeft(contact.Mine, contact.Other); break;
        }
    }
}
