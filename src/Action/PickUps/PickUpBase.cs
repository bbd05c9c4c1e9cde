namespace Vrex;

/// <summary>A thing that lies in the level until a unit takes it.</summary>
public interface IPickUpItem : ISender, ISubscriber
{
    void PickUp();
    void Drop();

    /// <summary>Whether the unit took it.</summary>
    bool Interact(IUnitController unit);
}

/// <summary>Marks a part of a pick-up that wants to hear it.</summary>
public interface IPickUpSubscriber : ISubscriber;

/// <summary>Marks a part of a pick-up that it listens to.</summary>
public interface IPickUpSender : ISender;
