using System.Numerics;

namespace Engine;

/// <summary>What a collider in space and a flat one have in common: both take part in contacts and triggers.</summary>
public abstract class AnyCollider : Component
{
    static int lastNumber;

    /// <summary>Contacts are told in the order of these. It is new at each switching on, so a pooled thing meets everything anew.</summary>
    internal int Number { get; private set; }

    /// <summary>The object of the body that it belongs to; nothing if it stands fixed.</summary>
    internal abstract SceneObject? BodyObject { get; }

    protected override void OnEnabled() => Number = ++lastNumber;
}

/// <summary>Two solid colliders touch, as one of them sees it.</summary>
/// <param name="Normal">Points from the other to mine.</param>
/// <param name="Velocity">The other's, seen from mine, just before they met.</param>
/// <param name="Points">At how many points they touch: a flat box on its side has two.</param>
public readonly record struct Contact(AnyCollider Mine, AnyCollider Other, Vector3 Point, Vector3 Normal, Vector3 Velocity = default, int Points = 1)
{
    internal Contact Reversed => new(Other, Mine, Point, Vector3.Zero - Normal, Vector3.Zero - Velocity, Points);
}

/// <summary>For components on a collider's object or on its body's that want to know what it runs into.</summary>
public interface IContactListener
{
    void OnContact(in Contact contact);

    /// <summary>In every further step. Only flat bodies tell this.</summary>
    void OnContactStays(in Contact contact) { }

    /// <summary>Also when the other has been switched off or is gone.</summary>
    void OnContactEnded(in Contact contact) { }
}

/// <summary>The same for two colliders that overlap, of which one at least is a trigger. Both are told.</summary>
public interface ITriggerListener
{
    void OnEntered(AnyCollider mine, AnyCollider other);

    /// <summary>Also when the other has been switched off or is gone.</summary>
    void OnLeft(AnyCollider mine, AnyCollider other) { }
}
