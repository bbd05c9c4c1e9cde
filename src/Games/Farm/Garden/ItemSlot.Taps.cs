namespace Vrex.UI.FARM;

// Reactions of the plot to taps and swipes.
public partial class ItemSlot
{
    /// <summary>Taps the plot. While the player is planting, the tap is repeated until the finger leaves.</summary>
    public void OnPointerDown(PointerEvent pointer)
    {
        OnClick();
        Hold();
    }

    /// <summary>Taps the plot when a swipe reaches it. A press that starts on the plot is handled by <see cref="OnPointerDown"/>.</summary>
    public void OnPointerEnter(PointerEvent pointer)
    {
        // On a slow machine, the finger may already have left the screen in the same frame.
        var isSwipe = (InputState.IsPressed || InputState.WentUp(Key.MouseLeft)) && !InputState.WentDown(Key.MouseLeft);
        if (!isSwipe || !dataSlot.IsFilled) return;
        Hold();
        OnClick();
    }

    public void OnPointerExit(PointerEvent pointer) => holdMode = false;

    /// <summary>Handles a tap. Depending on the mode, it collects gold, buys seedlings, asks for a plant or harvests.</summary>
    public void OnClick()
    {
        if (!holdMode && currentIntervalBetweenClicks < (harvestMode ? BetweenHarvestTaps : intervalBetweenClicks)) return;
        currentIntervalBetweenClicks = 0;
        Farm.AddSwipe();
        if (harvestMode) HarvestAnimation();
        else if (!dataSlot.IsFilled) AskForPlant();
        else if (mode == GardenMode.AddPlants) BuySeeds();
        else if (mode == GardenMode.Income) Collect();
    }

    void Hold()
    {
        holdMode = mode == GardenMode.AddPlants;
        holdInterval = holdModeMax;
        holdLeft = holdModeMax;
    }

    void RepeatTap()
    {
        holdLeft -= Clock.Delta;
        if (holdLeft > 0) return;
        OnClick();
        holdInterval = float.Lerp(holdInterval, holdModeMin, holdModeSpeed);
        holdLeft += holdInterval;
    }

    void AskForPlant()
    {
        if (dataSlot.State == SlotState.Enabled && mode == GardenMode.Income) SendToUI(Message.RequestPage, Page.PickPlant, dataSlot);
    }

    void BuySeeds()
    {
        milestoneSound = false;
        if (!SeedPrice.Check(Payer!, pcmValue) || !dataSlot.AddSeeds(pcmValue, Payer!, direct: false)) return;
        if (!milestoneSound) Celebrate(soundAddPlants, effectAddPlants);
    }

    void Collect()
    {
        if (dataSlot.IncomeReady <= 0 || dataSlot.CollectReadyIncome() <= 0) return;
        Celebrate(Plant.soundHarvest, effectCollect);
        CollectAnimation();
        SendToUI(Message.IncomeCollected, coin, this);
        ShowIncome();
    }
}
