namespace Vrex.NOTIFICATIONS;

/// <summary>Hands reminders over to the device, which shows them while the game is closed.</summary>
public interface INotificationLogic
{
    void Start();
    void Destroy();

    /// <summary>Takes back all that have not been shown yet.</summary>
    void UnShedule();
    void UnShedule(int notificationId);
    void Shedule(string channelId, string title, string text, int minutes);
}

/// <summary>For devices that take no reminders from us.</summary>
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
