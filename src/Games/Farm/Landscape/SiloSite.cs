using ZuTools;
using static ZuTools.UIAnimationEvent;

namespace Vrex.UI.FARM;

/// <summary>The silo in the landscape. It first falls from the sky as a parcel. Later it shows whether gold is waiting in it.</summary>
sealed class SiloSite
{
    /// <summary>Seconds between the player's acceptance of the silo and its unwrapping.</summary>
    public const float UnwrapAfter = 0.5f;

    /// <summary>Positions of the silo: in its place in the landscape, and above the screen before it falls.</summary>
    static readonly Vector2 atHome = new(708, -940), inSky = new(708, 200);

    readonly WindowBackground land;

    public SiloSite(WindowBackground land)
    {
        this.land = land;
        var received = Silos.SiloReceived;
        foreach (var thing in land.toHide) thing.Object.Active = !received;
        land.siloIcon.Transform.LocalScale = received ? Vector3.One : new(0.7f, 0.7f, 1);
        land.btnSilo.Transform.Offset = received ? atHome : inSky;
        // The waiting parcel is hidden, because it would be visible in the sky of a tall window.
        land.btnSilo.Object.Active = received;
        land.btnSiloView.OnAnimationCompleted += (_, done) =>
        {
            if (done == Enable) Show(Custom1, land.soundSiloBounce, land.effectSiloBounce);
        };
        UpdateIcon();
    }

    static DataSilos Silos => DataFarm.Current.Silos;

    public void UpdateIcon()
    {
        ItemSilo.Draw(land.siloIcon, land.btnSilo.Transform, Silos.CurrentGrade);
        land.siloMoneyIcon.Object.Active = Silos.HasGold;
    }

    /// <summary>Opens the window that fits the silo's state: the gift, the waiting gold, or the upgrades.</summary>
    public void Enter()
    {
        if (MonoBehaviourBase.UI?.CurrentPage != Page.Base) return;
        Silos.Update();
        if (!Silos.SiloReceived) SendToUI(Message.RequestPage, Page.SiloReceived);
        else if (Silos.HasGold) SendToUI(Message.RequestPage, Page.SiloCollect, land.btnSilo);
        else SendToUI(Message.RequestPage, Page.Silo);
    }

    /// <summary>Lets the parcel with the silo fall from the sky.</summary>
    public void Drop()
    {
        land.btnSilo.Object.Active = true;
        MonoBehaviourBase.Sounds?.Play(land.soundSiloFall);
        land.btnSiloView.PlayAnimation(Enable);
    }

    /// <summary>Unwraps the parcel, so that the silo appears.</summary>
    public void Unwrap()
    {
        land.btnSilo.Transform.Offset = atHome;
        land.btnSilo.Object.Active = true;
        foreach (var thing in land.toHide) thing.Object.Active = false;
        Show(Custom2, land.soundSiloBoxOpen, land.effectSiloBoxOpen);
    }

    void Show(UIAnimationEvent motion, int sound, int effect)
    {
        land.btnSiloView.PlayAnimation(motion);
        MonoBehaviourBase.Sounds?.Play(sound);
        MonoBehaviourBase.Effects?.Play(effect, land.btnSilo.Transform.Position, Quaternion.Identity);
    }
}
