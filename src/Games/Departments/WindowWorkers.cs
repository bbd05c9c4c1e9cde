namespace Vrex;

/// <summary>Window for the workers of the office.</summary>
public class WindowWorkers : Window;
