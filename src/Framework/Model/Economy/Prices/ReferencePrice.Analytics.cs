namespace Vrex;

public abstract partial class ReferencePrice
{
    /// <summary>What the price is paid for, as the statistics call it.</summary>
    public string category = "";

    /// <summary>Reports the payment, if it is one of a currency. A price without a category has been forgotten.</summary>
    protected virtual void Analitycs(IPayer payer)
    {
        if (Event is not { } name) return;
        if (category == "") Log.Error($"Fix category! {Id}", this);
        else MonoBehaviourBase.Analytics?.SendEvent(name, new() { ["category"] = category, ["item_id"] = Id, ["value"] = GetAmount(payer, 1) });
    }

    string? Event => resourceId switch
    {
        "resources.gold" => "soft_currency",
        "resources.gems" => "hard_currency",
        "resources.premium" => "upgrade_point_currency",
        _ => null,
    };
}
