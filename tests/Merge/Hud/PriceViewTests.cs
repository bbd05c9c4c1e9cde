namespace Merge.Tests;

public sealed class PriceViewTests : IDisposable
{
    /// <summary>Size of the smallest button with a price.</summary>
    static readonly Vector2 place = new(200, 72);

    readonly MergeGame game = new(hasScreen: true);
    readonly Transform root;

    public PriceViewTests() => (root = new SceneObject("Place", Play.Find("UI/Windows").Transform).Transform).Size = place;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(UIItemType.ItemPriceView)]
    [InlineData(UIItemType.ItemPriceQuestView)]
    [InlineData(UIItemType.ItemPriceViewUnit)]
    [InlineData(UIItemType.ItemPriceViewUnitGem)]
    [InlineData(UIItemType.ItemPriceViewUnitADS)]
    [InlineData(UIItemType.ItemPriceOthersView)]
    [InlineData(UIItemType.ItemPriceViewBoostShop)]
    [InlineData(UIItemType.ItemPriceViewGetBoost)]
    [InlineData(UIItemType.ItemPriceViewConverter)]
    [InlineData(UIItemType.ItemPriceViewExchange)]
    [InlineData(UIItemType.ItemPriceViewEarningPink)]
    [InlineData(UIItemType.ItemPriceViewEarningGreen)]
    public void EveryTypeOfPriceViewFitsTheSmallestButton(UIItemType type)
    {
        var price = new ReferencePriceResource { id = "price", ResourceId = "resources.gold", amount = 999_999e15 };
        var view = type.Create<ItemPriceView>(root, price, type == UIItemType.ItemPriceViewConverter)!;
        Play.Frames(1);
        Assert.Equal($"{type}[price]", view.Object.Name);
        var amount = Assert.Single(view.Object.GetAllBelow<Label>(), label => label.Text == "999,999aa");
        Assert.InRange(Assert.Single(amount.Lines).Width, 1, amount.Transform.Size.X);
        Assert.NotNull(view.valutaIcon!.Picture);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void APriceViewShowsTheTextsAndColourOfItsRecord()
    {
        var price = new ReferencePriceResource { id = "price", ResourceId = "resources.gold", amount = 1_234_567, TextLeft = "caption_buy", Color = new(1, 0, 0, 1) };
        var view = UIItemType.ItemPriceView.Create<ItemPriceView>(root, price)!;
        Assert.Equal(("1,234k", "Buy"), (view.textRight!.Text, view.textLeft!.Text));
        Assert.Equal((price.Color, price.Color), (view.textRight.Color, view.textLeft.Color));
        Assert.True(view.textRightBack!.Active);

        view.Initialize(price, true, new List<PriceViewOption> { PriceViewOption.HideRight });
        Assert.Equal(("Buy", "1,234k"), (view.textRight.Text, view.textLeft.Text));
        Assert.False(view.textRightBack.Active);

        price.textRight = "only {0}!";
        price.TextLeft = "";
        view.Initialize(price);
        Assert.Equal(("only 1,234k!", false), (view.textRight.Text, view.textLeft.Object.Active));

        view.UpdateItem(null);
        Assert.Equal("only 1,234k!", view.textRight.Text);
        Assert.Equal("Error of update ItemPriceView by null IPrice for item ItemPriceView[price]", Assert.Single(game.Errors));
    }

    [Fact]
    public void AHeaderWithoutAParentIsReportedAndNotCreated()
    {
        var panel = new SceneObject("Header", root).Add<PanelHeader>();
        Play.Frames(1);
        Assert.Null(panel.Header);
        Assert.Equal(["Header is null"], game.Errors);
    }

    [Fact]
    public void APriceOnADisabledButtonHasTheDisabledStyle()
    {
        var button = new SceneObject("Button", root).Add<Button>();
        var view = UIItemType.ItemPriceView.Create<ItemPriceView>(root, new ReferencePriceResource { ResourceId = "resources.gold" }, button)!;
        Assert.Same(view.mainRightFontAsset, view.textRight!.Style);
        button.Interactable = false;
        view.UpdateFonts();
        Assert.Same(view.disabledFontAsset, view.textRight.Style);
    }
}
