namespace Vrex;

/// <summary>Product as listed by the store, or as just bought.</summary>
public record InAppItem(string ID, string Title, decimal LocalizedPrice, string ISO, bool Available = true) : IInAppItem
{
    public string Price => $"{((double)LocalizedPrice).ToDecimal()} {ISO}";

    /// <summary>Id of the payment; empty until the product is bought.</summary>
    public string TransactionID { get; set; } = "";
}

/// <summary>Product as listed by the store.</summary>
public interface IInAppItem
{
    string ID { get; }
    string Title { get; }

    /// <summary>Price as a number, in the currency <see cref="ISO"/>.</summary>
    decimal LocalizedPrice { get; }

    /// <summary>Price as text with its currency, such as "4.99 USD". Has the decimal separator of the player's current language.</summary>
    string Price { get; }

    /// <summary>Currency code of the price, such as "USD".</summary>
    string ISO { get; }

    /// <summary>Id of the payment; empty until the product is bought.</summary>
    string TransactionID { get; set; }
}
