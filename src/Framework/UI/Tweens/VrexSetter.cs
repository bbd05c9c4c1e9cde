namespace Vrex;

/// <summary>Takes the next value of what a tween moves.</summary>
public delegate void VrexSetter<in T>(T value);
