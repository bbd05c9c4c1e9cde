using System.Globalization;

namespace Vrex;

/// <summary>A product as the store offers it, or as it was just bought.</summary>
public record InAppItem(string ID, string Title, decimal LocalizedPrice, string ISO, bool Available = true) : IInAppItem
{
    public string Price { get; } = string.Create(CultureInfo.InvariantCulture, $"{LocalizedPrice} {ISO}");

    /// <summary>Empty as long as it is only offered.</summary>
    public string TransactionID { get; set; } = "";
}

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
