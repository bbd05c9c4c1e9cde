using Vrex;

namespace Framework.Tests.Model;

/// <summary>Price that has nothing but an amount.</summary>
sealed class Price(Func<long, double> amount) : IPrice
{
    public int Level => 0;
    public string Id => "";
    public string TextRight => "";
    public string TextLeft => "";
    public string Icon => "";
    public string ResourceId => "";
    public Color Color => default;
    public string GetIcon(string type, string quality) => "";
    public bool Pay(IPayer payer, Action<bool>? callback, long count) => true;
    public void Do(IPayer payer, Action<bool>? callback, long count) { }
    public bool Check(IPayer payer, long count) => true;
    public string GetAmountString(IPayer payer) => "";
    public double GetAmount(IPayer payer, long count) => amount(count);
    public long GetMaximumCount(IPayer payer) => 0;
}
