using static Shooter.Tests.WeaponStack;
using static Shooter.Tests.ShooterGame;

namespace Shooter.Tests;

public sealed class StackTests : IDisposable
{
    readonly ShooterGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(new[] { 5, -1, 7 }, new[] { 5, 3, 7 }, 1)]
    [InlineData(new[] { 5, 6, 7 }, new[] { 3, 6, 7 }, 0)]
    [InlineData(new[] { 5, 3, -1 }, new[] { 5, 3, -1 }, null)]
    public void ANewWeaponTakesTheFirstFreeSlotOrReplacesTheFirstWeapon(int[] before, int[] after, int? slot)
    {
        Fill(before);
        var heard = Listen();

        Tell(Message.AddToStackNew, Horn, ItemShopType.ItemPrimary, true);

        Assert.Equal(after, Slots);
        Assert.Equal(slot, heard.Of(Message.StackChange).SingleOrDefault()?.Int());
    }

    [Fact]
    public void MovingAWeaponEmptiesItsFormerSlotAlsoAfterARestart()
    {
        Assert.Equal([Gumballer, Corker, Empty], Slots);

        Tell(Message.WeaponChase, Corker, 0, WeaponSlot.Primary);
        Tell(Message.WeaponChase, Horn, 2, WeaponSlot.Secondary);
        Tell(Message.WeaponChase, Horn, 3, WeaponSlot.Primary);
        game.Crash();

        Assert.Equal([Corker, Empty, Empty], Slots);
        Assert.Equal((Empty, Empty), (Stack.GetWeaponID(-1), Stack.GetWeaponID(3)));
    }

    [Fact]
    public void ASavedWeaponThatNoLongerExistsLeavesItsSlotEmpty()
    {
        Fill(Corker, 77);
        game.Crash();
        Assert.Equal([Corker, Empty, Empty], Slots);
    }

    [Fact]
    public void AnOwnedWeaponInTheStackIsSelectedAfterARestart()
    {
        Article(Horn).State = Article(Pencil).State = ItemShopState.Available;
        Fill(Horn);

        game.Crash();

        Assert.Equal((ItemShopState.Selected, ItemShopState.Available), (Article(Horn).State, Article(Pencil).State));
    }

    [Theory]
    [InlineData(true, Horn, Horn)]
    [InlineData(true, Empty, Empty)]
    [InlineData(false, Horn, Gumballer)]
    public void TheFirstWeaponOfTheStackBecomesThePrimaryOneIfTheProfileUsesTheStack(bool followsStack, int first, int primary)
    {
        Account.stack = followsStack;
        Tell(Message.StackWeaponTaken, WeaponSlot.Primary, Gumballer);
        Fill(first, Corker);

        Account.Reaction(Message.ToBattle, []);

        Assert.Equal(primary, Account.GetWeaponIdInSlot(WeaponSlot.Primary));
    }

    [Theory]
    [InlineData(new[] { 3, 5, -1 }, new[] { 3, 5, 5, -1, -1 })]
    [InlineData(new[] { 3, -1, 5 }, new[] { 3, -1, -1, -1 })]
    [InlineData(new[] { -1, 5, 3 }, new[] { -1, -1, -1, -1 })]
    public void TheBattleStackEndsAtTheFirstEmptySlot(int[] slots, int[] announced)
    {
        Fill(slots);
        var heard = Listen();

        Stack.Refresh();
        Tell(Message.SetWeapon, 1);
        for (var i = 0; i < 3; i++) Tell(Message.WeaponDropped);
        Tell(Message.SetWeapon);

        Assert.Equal(announced, heard.Of(Message.StackWeaponTaken).Select(taken => taken.Int()));
        Assert.Equal(slots, Slots);
    }
}
