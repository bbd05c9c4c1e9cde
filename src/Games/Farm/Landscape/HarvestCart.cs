using ZuTools;
using static ZuTools.UIAnimationEvent;

namespace Vrex.UI.FARM;

/// <summary>The cart at the end of a season. The tractor first brings it for the harvest and later with the seeds.</summary>
sealed class HarvestCart
{
    /// <summary>Seconds between the cart's return and the moments at which the seeds fly out of it and at which it leaves.</summary>
    const float SeedsFlyAfter = 2, LeavesAfter = 4;
    const string Loads = "UI/Icons/Elements/Cart_";

    /// <summary>Position of the tractor while it pulls the cart.</summary>
    static readonly Vector2 beforeCart = new(-310, -600);

    readonly WindowBackground land;
    /// <summary>Parent of the tractor while it does not pull the cart.</summary>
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

    /// <summary>What the cart is doing: nothing (None), collecting the harvest (Harvest), visiting the market (Away), or bringing the seeds (Seeds).</summary>
    enum CartTask { None, Harvest, Away, Seeds }

    /// <summary>Whether the tractor is pulling the cart, instead of standing in the yard.</summary>
    public bool HasTractor => land.tractor.Parent != yard;

    static DataFarm Farm => DataFarm.Current;

    /// <summary>Lets the empty cart arrive for the harvest.</summary>
    public void Come()
    {
        cartTask = CartTask.Harvest;
        emptiedPlots = 0;
        HitchTractor();
        Load("Empty");
        MonoBehaviourBase.Sounds?.Play(land.cartArrival);
        land.view.PlayAnimation(Open);
    }

    /// <summary>Lets the cart leave without a harvest, which brings the tractor back to the yard.</summary>
    public void GoHome()
    {
        cartTask = CartTask.None;
        land.view.KillAnimations();
        Leave();
    }

    /// <summary>Lets a plant fly into the cart.</summary>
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

    /// <summary>Counts a harvested plot. After the last one, the cart leaves.</summary>
    public void CountEmptiedPlot()
    {
        if (++emptiedPlots != Farm.OpenedSlots) return;
        SendToUI(Message.AllSlotsHarvested);
        Leave();
    }

    /// <summary>Lets the cart return with the seeds.</summary>
    public void BringSeeds()
    {
        cartTask = CartTask.Seeds;
        Load("Seeds");
        land.view.PlayAnimation(Open);
        land.After(SeedsFlyAfter, () => SendToUI(Message.SeedsAnimation, land.cartParent));
        land.After(LeavesAfter, () => land.view.PlayAnimation(Custom2));
    }

    /// <summary>Returns to the harvest if another window has led to the garden, where the season could never end.</summary>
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
