namespace Vrex;

/// <summary>Placeholder for the portals of a scene. Does nothing.</summary>
public class PortalsController : Component;

/// <summary>Placeholder for experiments. Does nothing.</summary>
public class Test : Component;
