namespace Vrex;

/// <summary>A loading screen that leads to the login page. It opens the base page first, since that creates the windows of both pages.</summary>
public abstract class WindowLoadingToLogin : Window
{
    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.ProfileLoaded) return;
        SendToUI(Message.RequestPage, Page.Base);
        Coroutines?.StartStaticCoroutine(this, ToLogin());
    }

    /// <summary>Opens the login page at the end of the frame. Runs on another object, because this window is destroyed meanwhile.</summary>
    static IEnumerator<Wait> ToLogin()
    {
        yield return Wait.FrameEnd;
        SendToUI(Message.RequestPage, Page.Login);
    }
}
