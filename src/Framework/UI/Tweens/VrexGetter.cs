namespace Vrex;

/// <summary>Gives the present value of what a tween moves.</summary>
public delegate T VrexGetter<out T>();
