namespace Vrex.UI;

/// <summary>Leads into the harbour, and there first to what the ships have earned since the player left.</summary>
public class WindowLoadingScreen : COMMON.WindowLoadingScreen
{
    protected override void ToNext()
    {
        base.ToNext();
        if (UI?.CurrentPage != startPage || DataTutorial is not { IsCompleted: true }) return;
        if (GetDatas<DataSlots>(ReferenceType.Slots)?.GetOfflineEarningValue() > 0) Coroutines?.StartStaticCoroutine(this, OfferEarnings());
    }

    /// <summary>The window comes with the harbour, and this one goes: so the offer waits for a frame, and elsewhere.</summary>
    static IEnumerator<Wait> OfferEarnings()
    {
        yield return Wait.NextFrame;
        ExtensionsBase.Reaction(StaticType.UI, Message.RequestPage, Page.OfflineEarning);
    }
}
