namespace Vrex;

/// <summary>Ties a part of the game to a special day.</summary>
public class GameEventProcessor
{
    public ReferenceGetter eventReference = new(ReferenceType.GameEvents, "events");

    public ReferenceGameEvent? Reference => eventReference.GetRef<ReferenceGameEvent>();

    /// <summary>Whether it is that day.</summary>
    public bool Check() => Reference != null && eventReference.GetData<DataGameEvent>() is { IsActual: true };
}
