namespace Vrex;

/// <summary>A product as the store offers it.</summary>
public interface IInAppItem
{
    string ID { get; }
    string Title { get; }
    decimal LocalizedPrice { get; }

    /// <summary>The price as text, with its currency.</summary>
    string Price { get; }

    /// <summary>The code of the currency.</summary>
    string ISO { get; }
    string TransactionID { get; set; }
}
