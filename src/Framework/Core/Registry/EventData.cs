namespace Vrex;

/// <summary>A message that waits for its turn.</summary>
public sealed record EventData(StaticType Emitter, Message Message, int Priority, object?[] Parameters)
{
    public void Send() => ExtensionsBase.Reaction(Emitter, Message, Parameters);
}
