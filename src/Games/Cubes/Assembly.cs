using System.Runtime.CompilerServices;

// Content finds its classes in the assemblies that a game's code refers to, and only the scene here names the action kit.
[assembly: TypeForwardedTo(typeof(Vrex.FixedCamera))]
