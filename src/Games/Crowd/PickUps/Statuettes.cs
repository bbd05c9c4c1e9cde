namespace Vrex.CROWD;

/// <summary>Places statuettes in the town for a match, only of skins that the player has not unlocked yet.</summary>
public class Statuettes : MonoBehaviourGangs
{
    const string GiftTemplate = "Prefabs/Gifts/unit_gift";

    /// <summary>Skins that can appear as statuettes. The first three that are still locked appear more often than the rest.</summary>
    public List<DataUnitGift> dataUnitGifts = [];

    /// <summary>Range of the number of statuettes in a match.</summary>
    public Clamper giftsCount = new(3, 8, 8);

    readonly List<UnitGift> gifts = [];
    Routine? placing;

    public IReadOnlyList<UnitGift> Gifts => gifts;

    /// <summary>The skins for which the player still needs statuettes.</summary>
    public List<DataUnitGift> Missing => dataUnitGifts.FindAll(gift => gift.DataUnit?.Available(Payer!) == false);

    public void Begin() => placing = StartRoutine(PlaceGifts());
    public void Stop() => placing?.Stop();

    public void Clear()
    {
        foreach (var gift in gifts) gift.AliveOrNull()?.Object.Destroy();
        gifts.Clear();
    }

    IEnumerator<Wait> PlaceGifts()
    {
        var missing = Missing;
        for (var left = missing.Count > 0 ? (int)giftsCount.RandomValue() : 0; left > 0; left--)
        {
            if (FreePoint() is not { } point || Resources.Load<Template>(GiftTemplate)?.Create().Get<UnitGift>() is not { } gift) yield break;
            gift.Init(missing.RandomWeightElement()!);
            gift.Transform.Position = point.Position;
            gifts.Add(gift);
            yield return Wait.NextFrame;
        }
    }
}
