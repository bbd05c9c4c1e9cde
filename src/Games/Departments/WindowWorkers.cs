namespace Vrex;

/// <summary>Those who work in the office.</summary>
public class WindowWorkers : Window;
