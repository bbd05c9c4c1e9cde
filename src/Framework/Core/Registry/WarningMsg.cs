namespace Vrex;

/// <summary>What the warning window shows.</summary>
/// <param name="Icon">The name of a picture in "Textures/MessageIcons/".</param>
public sealed record WarningMsg(string Header, string Message, string Icon);
