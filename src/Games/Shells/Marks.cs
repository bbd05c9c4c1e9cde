namespace Vrex;

/// <summary>Marks the object that is to hold a scene's portals. It does nothing.</summary>
public class PortalsController : Component;

/// <summary>Marks an object on which something is being tried out. It does nothing.</summary>
public class Test : Component;
