/*
 * Creates each template below UI/Windows with Create, gives its component the data it needs and
 * then taps it or reads what it shows. The game must have entered the main page first, since that
 * is where the constructor leaves the scene and where the level reward window returns to. Dispose
 * also checks that no template caused an error.
 */
namespace Merge.Tests;

/// <summary>Tests templates that the game's own scene does not use. They are created above the main page.</summary>
public sealed class UnusedTemplatesTests : IDisposable
{
    readonly MergeGame game = new(hasScreen: true);

    public UnusedTemplatesTests() => MergeGame.Enter();

    public void Dispose() => game.EndWithoutErrors();

    [Theory]
    [InlineData("UI/Items/ItemType/ItemUnit", UnitState.Normal)]
    [InlineData("UI/Harbour/SealedUnit", UnitState.Hidden)]
    public void TappingABoxOpensItUnlessItIsSealed(string template, UnitState after)
    {
        game.Place(3);
        game.Cell(0).SetState(UnitState.Hidden);
        var unit = Create<ItemUnitMergeGames>(template);
        unit.Initialize(2, game.Cell(0));
        Play.Wait(2);
        Play.Tap(Play.MiddleOf(unit.Object));
        // Both boxes start on a hidden ship and get the same tap. Only the sealed one may leave
        // the cell hidden.
        Assert.Equal(after, game.Cell(0).State);
    }

    [Fact]
    public void TheLevelRewardWindowOpensWithItsPageAndClosesWithItsButton()
    {
        var window = Create<WindowLevelReward>("UI/Career/LevelRewards");
        // The window opens for the pages listed here, so the list has to be set before the request
        // is told.
        window.pages = [Page.FastMenu];
        Play.Frames(2);
        Tell(Message.RequestPage, Page.FastMenu);
        Play.Wait(1);
        Play.Tap(window.btnClose!.Object.Path);
        Play.Wait(1);
        Assert.Equal((Page.Base, false), (CurrentPage, window.Object.Active));
    }

    [Theory]
    [InlineData(40f, 40)]
    [InlineData(250f, 100)]
    public void ACharacteristicAboveTheMaximumFillsItsBar(float value, float shown)
    {
        var item = Create<ItemCharacterMergeGames>("UI/Ships/Characteristic");
        item.Initialize("levelup_got", value);
        // The bar stops at 100, but the caption keeps the true number: 250 fills the bar and still
        // reads "250".
        Assert.Equal((shown, $"{value}"), (item.characterSlider!.Value, item.characterValueCaption!.Text));
    }

    /// <summary>
    /// Grade 0 shows neither button nor price. Grade 1 shows both even without pearls, but then a
    /// tap must not ask the shop for anything.
    /// </summary>
    [Theory, InlineData(0, 5, false, false), InlineData(1, 0, true, false), InlineData(1, 5, true, true)]
    public void AnUpgradeCardCanBeBoughtOnlyIfItsPriceCanBePaid(int level, int pearls, bool isShown, bool works)
    {
        var grade = ExtensionsBase.GetRef<ReferencePermanentBonus>(ReferenceType.PermatentBonuses, "permanentBonuses.trackEarning")!.grades.ItemsByLevel[level];
        game.Resource("premium").Set(pearls);
        var card = UIItemType.ItemBoostShop.Create<ItemBoostShopMergeGames>(Play.Find("UI/Windows").Transform, grade, game.Player)!;
        card.UpdateItem();
        Play.Frames(2);
        Assert.Equal((grade.Description, isShown, isShown ? 1 : 0), (card.descriptionText.Text, card.buyButton.Object.Active, card.pricePlacer.Children.Count));

        var shop = new Receiver();
        // The receiver takes the place of the real shop, so the purchase message is recorded and
        // not carried out.
        ExtensionsBase.RemoveSubscriber(StaticType.UI, ExtensionsBase.Instance(StaticType.InGameShop)!);
        ExtensionsBase.AddSubscriber(StaticType.UI, shop);
        // Taps the place rather than the object, so that the case with a hidden button can be
        // tapped too.
        Play.Tap(Play.MiddleOf(card.buyButton.Object));
        Play.Wait(0.5);
        Assert.Equal(works ? [[ReferenceType.PermatentBonuses, grade.Id]] : [], shop.Of(Message.ItemShopBuy));
    }

    /// <summary>
    /// Returns the component of type T from the new object. A template without one yields null, on
    /// which the test then fails.
    /// </summary>
    static T Create<T>(string template) where T : Component =>
        Resources.Load<Template>(template)!.Create(Play.Find("UI/Windows").Transform).Get<T>()!;
}
