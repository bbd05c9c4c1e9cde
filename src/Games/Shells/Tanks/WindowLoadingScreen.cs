namespace Vrex.PANZERS;

/// <summary>The tank game's loading screen.</summary>
public class WindowLoadingScreen : WindowLoadingToLogin;
