namespace Vrex;

/// <summary>The player's account with the platform. A desktop has none to sign in to.</summary>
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
