namespace Vrex.NOTIFICATIONS;

/// <summary>Schedules notifications with the device, which shows them while the game is closed.</summary>
public interface INotificationLogic
{
    void Start();
    void Destroy();

    /// <summary>Cancels all notifications not shown yet.</summary>
    void UnShedule();

    void UnShedule(int notificationId);

    /// <summary>Schedules a notification.</summary>
    /// <param name="channelId">Notification channel of the device.</param>
    /// <param name="title">Title as shown.</param>
    /// <param name="text">Text as shown.</param>
    /// <param name="minutes">Minutes from now.</param>
    void Shedule(string channelId, string title, string text, int minutes);
}

/// <summary>Does nothing. For devices on which the game cannot schedule notifications.</summary>
public class NotificationLogic : INotificationLogic
{
    public virtual void Start() { }
    public virtual void Destroy() { }
    public virtual void UnShedule() { }
    public virtual void UnShedule(int notificationId) { }
    public virtual void Shedule(string channelId, string title, string text, int minutes) { }
}

public class AndroidNotificationLogic : NotificationLogic;

public class iOSNotificationLogic : NotificationLogic;
