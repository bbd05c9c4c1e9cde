namespace Vrex;

/// <summary>A reminder as the content describes it.</summary>
public class Notification
{
    /// <summary>Keys of texts.</summary>
    public string title = "", text = "";

    /// <summary>From when it is scheduled.</summary>
    public int minutes = 1;
    public string channelId = "";

    public void Shedule() =>
        (ExtensionsBase.Instance(StaticType.NotificationsLocal) as INotifications)?.Shedule(channelId, title, text, minutes);
}
