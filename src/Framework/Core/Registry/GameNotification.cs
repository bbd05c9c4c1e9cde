namespace Vrex;

/// <summary>A small piece of news that a panel shows when its turn comes.</summary>
/// <param name="Type">The name of its queue.</param>
/// <param name="Priority">The smallest goes first.</param>
public sealed record GameNotification(string Type, int Priority, object?[] Parameters);
