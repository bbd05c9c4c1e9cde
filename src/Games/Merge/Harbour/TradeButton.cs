namespace Vrex;

/// <summary>Gives the player an amount of one resource, for an amount of another if it has a price.</summary>
public class TradeButton : UIButtonBase
{
    public ReferenceGetter goods = new();
    public double amount;

    public ReferenceGetter? price;
    public double cost;

    /// <summary>Shown when the player can't pay.</summary>
    public string tooDearKey = "";

    protected override void OnTweenComplete()
    {
        base.OnTweenComplete();
        if (Pay()) goods.GetData<DataResource>()?.Increment(amount);
        else UI?.Reaction(Message.ShowWarning, [tooDearKey]);
    }

    bool Pay()
    {
        if (price == null) return true;
        if (price.GetData<DataResource>() is not { } purse || purse.Value < cost) return false;
        purse.Increment(-cost);
        return true;
    }
}
