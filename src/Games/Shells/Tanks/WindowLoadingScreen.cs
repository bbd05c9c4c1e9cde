namespace Vrex.PANZERS;

/// <summary>Loading screen of the tank game.</summary>
public class WindowLoadingScreen : WindowLoadingToLogin;
