namespace Vrex.UI;

/// <summary>The way back from the harvest, as long as the cart is not full.</summary>
public class WindowHarvest : WindowFarm
{
    bool isFull;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.AllSlotsHarvested) Fill(true);
    }

    public override void Close(float timeout)
    {
        if (isFull) return;
        SendToUI(Message.ToHarvest, false);
        base.Close(timeout);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        Fill(false);
    }

    void Fill(bool full)
    {
        isFull = full;
        closeWindowButton!.Object.Active = !full;
    }
}
