using Vrex;

namespace Framework.Tests.Model;

public class SelectableTests
{
    class Skins : ReferenceList<ReferenceSelectableObject>;

    [Fact]
    public void ListenersAlwaysFindOneSelectedObject()
    {
        var skins = new DataSelectableObjects(new Skins
        {
            items = [new() { id = "red", isDefault = true }, new() { id = "blue", isDefault = true }, new() { id = "green" }],
        });
        skins.Init();
        var red = skins.GetItem<DataSelectableObject>("red");
        var blue = skins.GetItem<DataSelectableObject>("blue");
        var green = skins.GetItem<DataSelectableObject>("green");
        Assert.Same(red, skins.Current);

        var told = new List<DataSelectableObject?>();
        skins.OnChangedCollection += () => told.Add(skins.Current);
        skins.Current = green;
        Assert.Equal([green, green, green, green], told);
        skins.Current = green;
        Assert.Equal(5, told.Count);

        Assert.Same(blue, skins.GetRandom([red!, green!]));
        Assert.Null(skins.GetRandom([red!, green!, blue!]));
    }

    [Fact]
    public void ALeaderboardMemberIsReadBackWithThePlayersId()
    {
        var member = new DataMember("0", new ReferenceMember { id = "members.any" })
        {
            PlayerId = "player7", Nick = "Ann", Score = 12.5, Place = 3, IsMe = true, IsDead = true,
        };
        var copy = new DataMember(member.Serialize());

        Assert.Equal("player7", copy.Id);
        Assert.Equal(member.Serialize(), copy.Serialize());
    }
}
