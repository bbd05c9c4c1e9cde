using System.Globalization;
using Vrex.UI;
using static Shooter.Tests.ShooterGame;

namespace Shooter.Tests;

/// <summary>Simulated new player who uses only the mouse and the keys. He buys every weapon that he can afford, and fights on random maps.</summary>
public sealed class SimulatedPlayer(int seed, float slowness = 1)
{
    const string Board = "2_Board/Board/Panel/";

    readonly Random chance = new(seed);

    public List<Battle> Battles { get; } = [];

    /// <summary>Titles of the bought articles, each with the number of battles before the purchase.</summary>
    public List<(string Title, int After)> Purchases { get; } = [];

    public static bool OwnsEverything => ShooterServices.Shop!.ShopEntities.All(article => article.ItemShopType != ItemShopType.ItemPrimary || article.IsOwned);

    public static void SignIn()
    {
        foreach (var word in (string[])["Robin", "berries"])
        {
            Play.Type(word);
            Play.Strike(Key.Enter);
        }
        WaitForScene("scenes/lobby");
    }

    public static void GoToTheBoats()
    {
        Tap("Menu/Doors/Boats");
        WaitForScene("scenes/boats");
    }

    /// <summary>Buys every affordable weapon. Puts each into the last slot, as he fights best with his first weapon.</summary>
    public void Shop()
    {
        Tap("Menu/Doors/Weapons");
        var cards = Scene.FindComponents<ItemShop>();
        while (cards.Find(card => card.buttonBuy is { Object.Active: true, Interactable: true }) is { } card)
        {
            card.Object.GetAbove<ScrollView>()!.NormalizedPosition = new(0, 1 - cards.IndexOf(card) / (cards.Count - 1f));
            TapMiddle(Scene.FindComponent<WindowGuns>()!.Tiles[^1].Object);
            TapMiddle(card.buttonBuy!.Object);
            Tap("Shop/Question/Panel/Yes");
            Assert.Contains(card.ID, WeaponStack.Slots);
            Purchases.Add((card.title!.Text, Battles.Count));
        }
        Tap("Shop/Articles/Close");
    }

    /// <summary>Fights one battle, from the button in the lobby until the return there. Checks that the result shows the reward that was paid.</summary>
    public Battle Fight()
    {
        var lobby = Scene.Name;
        var credits = Account.Credits;
        var experience = Account.Expa;
        Tap("Menu/Squad");
        Play.Until(() => ActionServices.Master is LocalMaster { Phase: GamePhase.Game }, 20);
        var map = Path.GetFileName(Scene.Name);
        var start = Clock.Time;
        var master = BattleScreen.Master;
        new SimulatedPlayerInBattle(chance, slowness).FightWhile(() => master.Phase == GamePhase.Game);
        var (seconds, playerScore) = (Clock.Time - start, master.GetScore(BattleScreen.Me));

        // The result must stay open for longer than its countdown.
        RunningGame.Wait(8);
        var verdict = TextOf(Board + "Head/Title");
        var damage = TextOf(Board + "Numbers/Damage/Value");
        var pay = TextOf(Board + "Numbers/Credits/Value");
        Tap(Board + "Leave");
        WaitForScene(lobby);
        Play.Wait(0.5);
        if (Scene.FindComponents<WindowWarning>().Count > 0) Play.Strike(Key.Escape);
        Play.Wait(0.5);

        Battles.Add(new(map, (int)seconds, verdict, damage == "-" ? 0 : int.Parse(damage, NumberStyles.AllowThousands), playerScore.Frags, playerScore.Deaths, Account.Credits - credits, Account.Expa - experience));
        Assert.Equal(pay, $"{Battles[^1].Credits.ToFormatNumberSimple()}$");
        return Battles[^1];
    }

    public sealed record Battle(string Map, int Seconds, string Verdict, int Damage, int Frags, int Deaths, int Credits, int Experience);
}
