namespace Vrex;

/// <summary>
/// Steps of the harbour's tutorial, as they follow one another in <c>records/tutorials.json</c>. A saved game contains the number of
/// a step.
/// </summary>
public enum TutorialStep
{
    Greeting, Open1, Open2, Merge1, NewShip, Sail, Earn, Buy,
    Sail2, Open3, Open4, Merge2, Twin, Return, Merge3, Sail3,
    Shop, ShopBuy, ShopOpen, Berths, Boost, BuySpeedUp, BoostClose, Boosted,
    Helicopter, Otter, Offer, BuyCrates, Merge4,
    Pearls, Market, Exchange, ShopAgain, Others, Grade, Farewell,
}

static class TutorialStepExtensions
{
    extension(DataTutorial tutorial)
    {
        /// <summary>The current step of the harbour's tutorial.</summary>
        public TutorialStep At => (TutorialStep)tutorial.Step;
    }
}
