namespace Vrex.CRESTMOLL;

/// <summary>Loading screen of the duel.</summary>
public class WindowLoadingScreen : WindowLoadingToLogin;
