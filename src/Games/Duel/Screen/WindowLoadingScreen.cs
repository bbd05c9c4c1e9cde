namespace Vrex.CRESTMOLL;

/// <summary>The duel's loading screen.</summary>
public class WindowLoadingScreen : WindowLoadingToLogin;
