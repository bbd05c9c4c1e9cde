namespace Vrex;

/// <summary>Sends messages to the UI hub. Imported globally with <c>using static</c>, so that a call needs no class name.</summary>
public static class UIMessages
{
    /// <summary>Sends a message to the UI hub, which passes it on to all windows and panels.</summary>
    public static void SendToUI(Message message, params object?[] parameters) => ExtensionsBase.Reaction(StaticType.UI, message, parameters);
}
