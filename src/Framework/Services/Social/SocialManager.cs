namespace Vrex;

/// <summary>The player's account on the platform. Desktop computers have none, so nobody is ever signed in.</summary>
public class SocialManager
{
    public static bool IsAuthenticated => false;

    public void LoginGoogle() { }

    public void AuthenticationCallback(bool success)
    {
        if (success) Log.Info("SUCCESSFULL AUTHENTICATION");
        else Log.Error("AUTHENTICATION IS NOT SUCCESSFULL");
    }
}
