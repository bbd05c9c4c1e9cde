using Vrex.QUESTS;

namespace Shooter.Tests;

public class QuestsControllerTests
{
    [Fact]
    public void QuestsAreToggledAndCompletedByTheirIds()
    {
        using var play = new Play();
        Quest replaced = new() { ID = 3 }, three = new() { ID = 3 }, five = new() { ID = 5 };
        var diary = new SceneObject("Quests").Add<QuestsController>(added => added.quests = [replaced, five, three]);
        Assert.Same(diary, StaticContainer.Get(StaticType.QuestsController));

        foreach (var id in (int[])[5, 99, 3, 5]) diary.Swith(id);
        Assert.Equal([five, three], diary.GetAvailable());
        Assert.Equal([three], diary.GetCurrent());

        diary.Complete(3);
        diary.Complete(3);
        Assert.Equal([five], diary.GetAvailable());
        Assert.Empty(diary.GetCurrent());
        Assert.Equal([three, three], diary.GetCompleted());

        diary.Object.Destroy();
        Play.Frames(1);
        Assert.False(ExtensionsBase.Exists(StaticType.QuestsController));
    }
}
