using ZuTools;
using static ZuTools.UIAnimationEvent;

namespace Vrex.UI.FARM;

/// <summary>The cart at a season's end: the tractor brings it for the harvest, and once more with the seeds.</summary>
sealed class HarvestCart
{
    const float SeedsFlyAfter = 2, LeavesAfter = 4;
    const string Loads = "UI/Icons/Elements/Cart_";

    static readonly Vector2 beforeCart = new(-310, -600);

    readonly WindowBackground land;
    readonly Transform yard;
    CartTask cartTask;
    int emptiedPlots;

    public HarvestCart(WindowBackground land)
    {
        this.land = land;
        yard = land.tractor.Parent!;
        land.view.OnAnimationCompleted += (_, done) =>
        {
            if (done == Custom2) OnGone();
        };
        if (!Farm.HarvestModeEnabled) return;
        cartTask = CartTask.Away;
        HitchTractor();
    }

    enum CartTask { None, Harvest, Away, Seeds }

    public bool HasTractor => land.tractor.Parent != yard;

    static DataFarm Farm => DataFarm.Current;

    public void Come()
    {
        cartTask = CartTask.Harvest;
        emptiedPlots = 0;
        HitchTractor();
        Load("Empty");
        MonoBehaviourBase.Sounds?.Play(land.cartArrival);
        land.view.PlayAnimation(Open);
    }

    /// <summary>Without a harvest it only brings the tractor home.</summary>
    public void GoHome()
    {
        cartTask = CartTask.None;
        land.view.KillAnimations();
        Leave();
    }

    public void Take(PlantPair plant)
    {
        plant.Rect.SetParent(land.cartParent);
        plant.Rect.SiblingIndex = 0;
        plant.shadow.Object.Active = false;
        Tween.Slide(plant.Rect, new(60, ExtensionMethods.GetRandom(80)), 0.5f + ExtensionMethods.GetRandomF(0.2f), Ease.OutCubic).OnComplete(() =>
        {
            if (cartTask == CartTask.Harvest) Load("Full");
            plant.Object.Destroy();
            land.view.PlayAnimation(Custom1);
            MonoBehaviourBase.Sounds?.Play(land.cartReached);
        });
    }

    public void CountEmptiedPlot()
    {
        if (++emptiedPlots != Farm.OpenedSlots) return;
        MonoBehaviourBase.UI?.Event(Message.AllSlotsHarvested);
        Leave();
    }

    public void BringSeeds()
    {
        cartTask = CartTask.Seeds;
        Load("Seeds");
        land.view.PlayAnimation(Open);
        land.After(SeedsFlyAfter, () => SendToUI(Message.SeedsAnimation, land.cartParent));
        land.After(LeavesAfter, () => land.view.PlayAnimation(Custom2));
    }

    /// <summary>A window opened during the harvest closes to the garden, from where the season could never end.</summary>
    public void LeadBackToHarvest()
    {
        if (!Farm.HarvestModeEnabled || MonoBehaviourBase.UI?.CurrentPage != Page.Base) return;
        SendToUI(Message.RequestPage, cartTask == CartTask.Harvest ? Page.Harvest : Page.NextSeason);
    }

    void Leave()
    {
        land.view.PlayAnimation(Custom2);
        MonoBehaviourBase.Sounds?.Play(land.cartDeparture);
    }

    void OnGone()
    {
        if (cartTask == CartTask.Harvest)
        {
            cartTask = CartTask.Away;
            SendToUI(Message.RequestPage, Page.NextSeason, true);
            land.view.PlayAnimation(Custom3);
            return;
        }
        cartTask = CartTask.None;
        land.tractor.SetParent(yard);
        land.viewTractor.PlayAnimation(Custom2);
    }

    void HitchTractor()
    {
        land.viewTractor.CompleteAnimations();
        land.viewTractor.PlayAnimation(Open);
        land.tractor.SetParent(land.cartParent, stay: false);
        land.tractor.Offset = beforeCart;
    }

    void Load(string load) => land.cartIcon.Picture = Resources.Load<Picture>(Loads + load);
}
