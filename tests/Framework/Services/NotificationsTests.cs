using Vrex;
using Vrex.NOTIFICATIONS;

namespace Framework.Tests.Services;

public sealed class NotificationsTests : IDisposable
{
    readonly Play play = new();

    public void Dispose() => play.Dispose();

    [Fact]
    public void EachStartSchedulesTheRemindersAgain()
    {
        var device = new Device();
        var system = new SceneObject("Notifications").Add<NotificationSystem>(system =>
        {
            system.Logic = device;
            system.startNotifications = [new() { title = "Come back", text = "The boxes wait", minutes = 60, channelId = "daily" }];
        });
        Play.Frames(1);
        Assert.Equal(["start", "none", "daily: Come back, The boxes wait in 60"], device.Calls);

        system.Object.Destroy();
        Play.Frames(1);
        Assert.Equal("end", device.Calls[^1]);
    }

    [Fact]
    public void RemindersAndAchievementsCauseNoErrorOnADeviceWithoutThem()
    {
        new SceneObject("Notifications").Add<NotificationSystem>(system => system.startNotifications = [new()]);
        var achievements = new SceneObject("Achievements").Add<AchievementManager>();
        Play.Frames(1);
        new Notification().Shedule();
        achievements.Reaction(Message.AchieveIncrement, []);
        Assert.Empty(play.Errors);
    }

    sealed class Device : INotificationLogic
    {
        public List<string> Calls { get; } = [];

        public void Start() => Calls.Add("start");
        public void Destroy() => Calls.Add("end");
        public void UnShedule() => Calls.Add("none");
        public void UnShedule(int notificationId) => Calls.Add($"not {notificationId}");
        public void Shedule(string channelId, string title, string text, int minutes) => Calls.Add($"{channelId}: {title}, {text} in {minutes}");
    }
}
