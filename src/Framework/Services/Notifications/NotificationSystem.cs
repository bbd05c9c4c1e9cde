using Vrex.NOTIFICATIONS;

namespace Vrex;

/// <summary>Reminds the player of the game where the device can do so. A desktop shows nothing for a program that is closed.</summary>
public class NotificationSystem : StaticBehaviour, INotifications
{
    /// <summary>Scheduled anew at each start, in place of all from before.</summary>
    public List<Notification> startNotifications = [];

    public override StaticType StaticType => StaticType.NotificationsLocal;

    /// <summary>What reaches the device, where there is such a thing.</summary>
    public INotificationLogic? Logic { get; set; }

    /// <param name="title">The key of a text, as is the text itself.</param>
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

/// <summary>Schedules only what it is asked for: it leaves the reminders from before as they are.</summary>
public class AndroidNotificationSystem : NotificationSystem
{
    protected override void OnFirstFrame() { }
}

/// <summary>Reminds the player of the game while it is closed.</summary>
public interface INotifications : IStatic
{
    void Shedule(string channelId, string title, string text, int minutes);
    void UnShedule();
}
