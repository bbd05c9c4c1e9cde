using Vrex.NOTIFICATIONS;

namespace Vrex;

/// <summary>Schedules notifications that remind the player of the game while it is closed. Does nothing on desktop computers.</summary>
public class NotificationSystem : StaticBehaviour, INotifications
{
    /// <summary>Notifications scheduled at each start. All earlier ones are cancelled.</summary>
    public List<Notification> startNotifications = [];

    public override StaticType StaticType => StaticType.NotificationsLocal;

    /// <summary>Connection to the device's notifications. Null if there are none.</summary>
    public INotificationLogic? Logic { get; set; }

    /// <summary>Schedules a notification.</summary>
    /// <param name="channelId">Notification channel of the device.</param>
    /// <param name="title">Text key of the title.</param>
    /// <param name="text">Text key of the text.</param>
    /// <param name="minutes">Minutes from now.</param>
    public virtual void Shedule(string channelId, string title, string text, int minutes) =>
        Logic?.Shedule(channelId, title.Translate(), text.Translate(), minutes);

    public virtual void UnShedule() => Logic?.UnShedule();

    protected override void OnCreated()
    {
        base.OnCreated();
        Logic ??= OperatingSystem.IsIOS() ? new iOSNotificationLogic() : OperatingSystem.IsAndroid() ? new AndroidNotificationLogic() : null;
    }

    protected override void OnFirstFrame()
    {
        Logic?.Start();
        UnShedule();
        foreach (var notification in startNotifications) notification.Shedule();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Logic?.Destroy();
    }
}

/// <summary>Schedules no notifications at the start, and keeps those scheduled before.</summary>
public class AndroidNotificationSystem : NotificationSystem
{
    protected override void OnFirstFrame() { }
}

/// <summary>Schedules notifications that remind the player of the game while it is closed.</summary>
public interface INotifications : IStatic
{
    /// <summary>Schedules a notification.</summary>
    /// <param name="channelId">Notification channel of the device.</param>
    /// <param name="title">Text key of the title.</param>
    /// <param name="text">Text key of the text.</param>
    /// <param name="minutes">Minutes from now.</param>
    void Shedule(string channelId, string title, string text, int minutes);

    /// <summary>Cancels all notifications not shown yet.</summary>
    void UnShedule();
}
