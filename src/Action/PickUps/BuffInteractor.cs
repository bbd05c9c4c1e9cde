namespace Vrex;

/// <summary>Takes impacts and applies them to the settings of its object.</summary>
public interface IBuffInteractor : ISender
{
    BuffInteractorType Type { get; }

    void Interact(IImpact impact);
}

/// <summary>Whom a bonus is meant for.</summary>
public enum BuffInteractorType { None = 0, Unit = 1, Weapon = 2 }
