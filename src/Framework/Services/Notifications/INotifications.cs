namespace Vrex;

/// <summary>Reminds the player of the game while it is closed.</summary>
public interface INotifications : IStatic
{
    void Shedule(string channelId, string title, string text, int minutes);
    void UnShedule();
}
