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
