namespace Vrex;

public partial class PanelRandomBonus
{
    const float FlightTime = 3;

    /// <summary>How far it flies up, and where to at random: to either side, and at least that high.</summary>
    const int Sky = 2400, Side = 1000, Rise = 500, MoreRise = 300;

    Transform? heli, prop;
    bool hideIsDone;

    /// <summary>Sends the helicopter away: straight up from its cell, or from here to somewhere in the sky.</summary>
    public void HideHelicopter(bool direct)
    {
        if (hideIsDone || heli == null) return;
        hideIsDone = true;
        Log.Info("HideHeli");
        randomBonuses?.SetActive(false);
        Fly(direct
            ? heli.LocalPosition + Sky * Vector3.UnitY
            : new(ExtensionMethods.GetRandom(Side, bothSignes: true), Rise + ExtensionMethods.GetRandom(MoreRise), 0), KillHelicopter);
    }

    void HideHelicopter() => HideHelicopter(direct: false);

    /// <summary>Its cell goes in this frame, and it must not go with it. One that is still on its way out makes room.</summary>
    void TakeOver(Transform helicopter, Transform propellers)
    {
        if (heli != null) KillHelicopter();
        (heli, prop, hideIsDone) = (helicopter, propellers, false);
        root.Object.Active = true;
        heli.SetParent(root);
        heli.SiblingIndex = 0;
    }

    void Hover()
    {
        Log.Info("ReloHeli");
        randomBonus = randomBonuses?.Current;
        randomBonus1 = randomBonuses?.ForAnAd;
        if (randomBonus != null) randomBonus.OnChangedItem += HideHelicopter;
        if (randomBonus1 != null) randomBonus1.OnChangedItem += HideHelicopter;
        Fly(Vector3.Zero, Arrive);
        heli!.TweenScale(null, heli!.LocalScale, Vector3.One, FlightTime, TweenMode.OneWay, cycles: 1);
    }

    void Arrive()
    {
        heliButton.Interactable = true;
        prop!.Object.Active = false;
        slider.Object.Active = true;
    }

    void Fly(Vector3 target, Action arrived)
    {
        heliButton.Interactable = false;
        slider.Object.Active = false;
        prop!.Object.Active = true;
        heli!.StopAllTweens();
        heli!.TweenPosition(arrived, target, FlightTime, TweenMode.OneWay);
    }

    void KillHelicopter()
    {
        Log.Info("KillHeli");
        root.Object.Active = false;
        slider.Value = 0;
        heli.StopAllTweens();
        heli!.Object.Destroy();
        heli = prop = null;
        Forget();
    }

    void Forget()
    {
        if (randomBonus != null) randomBonus.OnChangedItem -= HideHelicopter;
        if (randomBonus1 != null) randomBonus1.OnChangedItem -= HideHelicopter;
    }
}
