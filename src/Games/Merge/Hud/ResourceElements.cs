namespace Vrex;

/// <summary>Where a resource is shown on the screen.</summary>
public sealed record ResourceElements(Label? Label, Image? Image);
