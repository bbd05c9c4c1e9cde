namespace Vrex;

/// <summary>A loading screen that ends on the login page, by way of the base page, which brings the windows of both.</summary>
public abstract class WindowLoadingToLogin : Window
{
    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.ProfileLoaded) return;
        Event(Message.RequestPage, Page.Base);
        Coroutines?.StartStaticCoroutine(this, ToLogin());
    }

    /// <summary>Outlives this window.</summary>
    static IEnumerator<Wait> ToLogin()
    {
        yield return Wait.FrameEnd;
        SendToUI(Message.RequestPage, Page.Login);
    }
}
