namespace Vrex;

/// <summary>Window for the workers of the office. Still empty.</summary>
public class WindowWorkers : Window;
