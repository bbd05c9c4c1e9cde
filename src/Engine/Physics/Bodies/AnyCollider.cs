using System.Numerics;

namespace Engine;

/// <summary>Base of 3D and 2D colliders. Both take part in contacts and triggers.</summary>
public abstract class AnyCollider : Component
{
    static int lastNumber;

    /// <summary>
    /// Id of the collider, new each time it is switched on. Contacts are reported in the order of these numbers, and a
    /// reused object counts as a new one.
    /// </summary>
    internal int Number { get; private set; }

    /// <summary>Object of the body that the collider belongs to, or null if the collider is fixed.</summary>
    internal abstract SceneObject? BodyObject { get; }

    protected override void OnEnabled() => Number = ++lastNumber;
}

/// <summary>Two solid colliders that touch, seen from one of them.</summary>
/// <param name="Normal">Direction of the surface at the contact, from the other collider towards mine.</param>
/// <param name="Velocity">Velocity of the other collider relative to mine just before the contact, in metres a second.</param>
/// <param name="Points">Number of contact points. A 2D box that lies on its side has two.</param>
public readonly record struct Contact(AnyCollider Mine, AnyCollider Other, Vector3 Point, Vector3 Normal, Vector3 Velocity = default, int Points = 1)
{
    /// <summary>The same contact seen from the other collider.</summary>
    internal Contact Reversed => new(Other, Mine, Point, Vector3.Zero - Normal, Vector3.Zero - Velocity, Points);
}

/// <summary>Component that is notified of contacts between solid colliders. Must be on the object of the collider or of its body.</summary>
public interface IContactListener
{
    /// <summary>Called when two colliders begin to touch.</summary>
    void OnContact(in Contact contact);

    /// <summary>Called in each further physics step while two colliders touch. Only 2D bodies report this.</summary>
    void OnContactStays(in Contact contact) { }

    /// <summary>Called when two colliders no longer touch, also because one was switched off or destroyed.</summary>
    void OnContactEnded(in Contact contact) { }
}

/// <summary>Component that is notified of overlaps in which at least one collider is a trigger. Must be on the object of either collider or of its body.</summary>
public interface ITriggerListener
{
    /// <summary>Called when two colliders begin to overlap.</summary>
    void OnEntered(AnyCollider mine, AnyCollider other);

    /// <summary>Called when two colliders no longer overlap, also because one was switched off or destroyed.</summary>
    void OnLeft(AnyCollider mine, AnyCollider other) { }
}
