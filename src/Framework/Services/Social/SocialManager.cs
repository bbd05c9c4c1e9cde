namespace Vrex;

/// <summary>The player's account on the platform. Desktop computers have none, so nobody is ever signed in.</summary>
public class SocialManager
{
    /// <summary>Whether the player is signed in. Always false on desktop computers.</summary>
    public static bool IsAuthenticated => false;

    /// <summary>Does nothing on desktop computers.</summary>
    public void LoginGoogle() { }

    /// <summary>Logs whether signing in has succeeded.</summary>
    public void AuthenticationCallback(bool success)
    {
        if (success) Log.Info("SUCCESSFULL AUTHENTICATION");
        else Log.Error("AUTHENTICATION IS NOT SUCCESSFULL");
    }
}
