namespace Vrex;

/// <summary>A notification, as described in content files.</summary>
public class Notification
{
    /// <summary>Text keys of title and text.</summary>
    public string title = "", text = "";

    /// <summary>Minutes from scheduling to the notification.</summary>
    public int minutes = 1;

    /// <summary>Notification channel of the device.</summary>
    public string channelId = "";

    public void Shedule() =>
        (ExtensionsBase.Instance(StaticType.NotificationsLocal) as INotifications)?.Shedule(channelId, title, text, minutes);
}
