using static Shooter.Tests.ShooterGame;
using static Vrex.ItemShopState;

namespace Shooter.Tests;

public sealed class CatalogueTests : IDisposable
{
    const int Pistol = 1, Shotgun = 3, Sniper = 4, Lobber = 6, Berry = 8, Odd = 99;

    readonly ShooterGame game = new(("Entities/Shop/odd.json", """{ "id": 99, "cost": { "valutas": [{ "name": "Credits", "value": 99 }] }, "defaultState": "Selected" }"""));

    public void Dispose() => game.Dispose();

    static IShopEntity Article(int id) => Catalogue.GetShopEntityByID(id)!;

    [Fact]
    public void SigningInAnnouncesAllSoldiersAllArticlesAndTheChosenSoldier()
    {
        SaveKey.Unit.Set(2);
        var heard = Listen();

        Tell(Message.SignIn);

        var lists = heard.Of(Message.EntitiesInited).Single();
        Assert.Equal(CatalogueLoader.LoadAll<Unit>("Entities/Units").Select(unit => unit.Name), lists.Get<List<IUnitEntity>>(0)!.Select(unit => unit.Name));
        Assert.Equal(Resources.LoadAll<ShopEntity>("Entities/Shop").Where(article => article.IsAvailable).Select(article => article.ID), lists.Get<List<IShopEntity>>(0)!.Select(article => article.ID));
        Assert.Equal("unit_rex", heard.Of(Message.EntityUpdated).Single().Get<Unit>(0)!.Name);

        Tell(Message.HeroChase, 3);
        Assert.Single(heard.Of(Message.EntityUpdated));
    }

    [Fact]
    public void ARequestForAWeaponIdIsAnsweredOnceWithItsCatalogueEntry()
    {
        var heard = Listen();

        Tell(Message.WeaponChase, Sniper, WeaponSlot.Primary);
        Tell(Message.WeaponChase, 77, WeaponSlot.Secondary);

        var answer = Assert.Single(heard.Of(Message.WeaponChase), told => told.ContainsType<IWeaponEntity>());
        Assert.Equal([Catalogue.GetWeaponByID(Sniper), Sniper, WeaponClass.SniperRifle, WeaponSlot.Primary, 0], answer);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void EveryWeaponInTheShopHasATextAPictureAndItsBattleSettings()
    {
        var storage = (IWeaponStorage)ExtensionsBase.Instance(StaticType.WeaponStorage)!;
        Assert.All(Catalogue.ShopEntities.Where(article => article.ID is > 0 and not Odd), article =>
        {
            var weapon = Catalogue.GetWeaponByID(article.ID)!;
            var record = storage.GetSettings(weapon.PrefabBattle)!;
            Assert.Equal((record.Id, article.Title, article.Slot), (weapon.ID, weapon.Name, weapon.Slot));
            Assert.Same(record.Settings, weapon.Settings);
            Assert.True(article.Title.Translate() != article.Title, $"{article.Title} has no text");
            Assert.True(CatalogueLoader.LoadPicture(CatalogueLoader.ShopPictures, article.Icon) != null, $"{article.Title} has no picture {article.Icon}");
        });
    }

    [Fact]
    public void AnEmptySlotSelectsTheEmptyArticle()
    {
        Assert.Equal((Berry, Available), (Catalogue.GetSelectedWeapon(ItemShopType.ItemGrenade)!.ID, Article(-1).State));
        Article(-1).Select();
        Assert.Equal(Available, Article(-1).State);

        Assert.Same(Article(-1), Catalogue.GetSelectedWeapon(ItemShopType.ItemSecondary));
        Assert.Equal(Selected, Article(-1).State);
    }

    [Fact]
    public void ReachingARankUnlocksItsArticlesAndMarksThemAsNew()
    {
        Assert.Equal((Priced, false, Locked), (Article(Sniper).State, Article(Sniper).IsNew, Article(Shotgun).State));
        Assert.False(DataFolder.Current.Preferences.Has("_ItemShop_3_Status"));

        Account.AddExpa(100);
        foreach (var article in Catalogue.ShopEntities) article.SetEntityStatus();

        Assert.All(Catalogue.ShopEntities, article => Assert.Equal(article.Level == Article(Shotgun).Level, article.IsNew));
        Assert.Equal((1, Locked), (DataFolder.Current.Preferences.Get("_ItemShop_3_Status", 0), Article(Lobber).State));
        Article(Lobber).Unlock();
        Assert.Equal(Priced, Article(Lobber).State);
    }

    [Theory]
    [InlineData(Sniper, 2499, Priced, 2499)]
    [InlineData(Sniper, 2500, Available, 0)]
    [InlineData(Shotgun, 9000, Locked, 9000)]
    [InlineData(Pistol, 9000, Selected, 9000)]
    public void OnlyAnArticleThatIsForSaleAndAffordableCanBeBought(int id, int credits, ItemShopState state, int left)
    {
        Account.Credits = credits;

        Article(id).Buy();
        game.Crash();

        Assert.Equal((state, left), (Article(id).State, Account.Credits));
    }

    [Theory]
    [InlineData(Odd, Priced, 3079)]
    [InlineData(Sniper, Priced, 3000)]
    [InlineData(Berry, Selected, 3000)]
    public void OnlyAnOwnedArticleWithAPriceCanBeSold(int id, ItemShopState state, int credits)
    {
        Article(id).Sell();
        Assert.Equal((state, credits), (Article(id).State, Account.Credits));
    }

    [Fact]
    public void AnArticleWithoutAPriceCannotBeBought()
    {
        Article(Berry).State = Priced;
        Article(Berry).Buy();
        Assert.Equal((Priced, 3000), (Article(Berry).State, Account.Credits));
    }

    [Fact]
    public void APurchaseIsSavedInOneStep()
    {
        var article = Article(Sniper);
        var (before, meanwhile) = (OnDisk(), "");
        game.Resource("credits").OnChangedItem += () => meanwhile = OnDisk();

        article.Buy();

        Assert.Equal(before, meanwhile);
        Assert.NotEqual(before, OnDisk());

        string OnDisk()
        {
            DataFolder.Current.Flush();
            return File.ReadAllText(Path.Combine(game.Folder, "preferences.json"));
        }
    }
}
