namespace Vrex.UI;

/// <summary>Lets the player leave the harvest as long as the cart is not full.</summary>
public class WindowHarvest : WindowFarm
{
    /// <summary>Whether the cart is full, so that the harvest can no longer be left.</summary>
    bool isFull;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.AllSlotsHarvested) Fill(true);
    }

    /// <summary>Abandons the harvest. Does nothing if the cart is full.</summary>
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
