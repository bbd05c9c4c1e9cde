namespace Vrex;

/// <summary>Something to pay or, as a reward, to receive.</summary>
public interface IPrice
{
    /// <summary>Level shown with the price.</summary>
    int Level { get; }
    string Id { get; }

    /// <summary>Translated text shown to the right of the amount.</summary>
    string TextRight { get; }

    /// <summary>Text or text key shown to the left of the amount.</summary>
    string TextLeft { get; }

    /// <summary>Path of the picture.</summary>
    string Icon { get; }

    /// <summary>Id of the record that is paid or received, such as "resources.gold".</summary>
    string ResourceId { get; }

    /// <summary>Colour of the price's text.</summary>
    Color Color { get; }

    /// <summary>Returns the path of the picture in the given type and quality.</summary>
    string GetIcon(string type, string quality);

    /// <summary>Pays the price, or gives the reward, if possible.</summary>
    /// <param name="callback">Called when an ad or another payment that takes time has ended, with whether it succeeded.</param>
    /// <returns>Whether the price was paid, or an ad has started.</returns>
    bool Pay(IPayer payer, Action<bool>? callback, long count);

    /// <summary>Pays the price, or gives the reward, without checking whether the player can afford it.</summary>
    /// <param name="callback">Called when an ad or another payment that takes time has ended, with whether it succeeded.</param>
    void Do(IPayer payer, Action<bool>? callback, long count);

    /// <summary>Returns whether the player can pay the price for the given number of purchases.</summary>
    bool Check(IPayer payer, long count);

    /// <summary>Returns the amount as the player reads it.</summary>
    string GetAmountString(IPayer payer);

    /// <summary>Returns the total amount for the given number of purchases.</summary>
    double GetAmount(IPayer payer, long count);

    /// <summary>Returns how many purchases the player can afford at once.</summary>
    long GetMaximumCount(IPayer payer);
}

/// <summary>Pays prices and receives rewards. In practice this is the player's profile.</summary>
public interface IPayer
{
    /// <summary>Returns the number on which a growing price depends, such as how many units were bought.</summary>
    long GetDependence(ReferenceType dependenceReferenceType, string dependenceReferenceId);

    /// <summary>Returns the player's collection of the given type, or null if there is none.</summary>
    T? GetDatas<T>(ReferenceType type) where T : DataCollection;
}

/// <summary>
/// How a reward changes what the player has. Addition: adds the amount, rounded. Multiplication: multiplies what is there.
/// Exact: adds the amount as it is, because it was calculated and rounded before.
/// </summary>
public enum RRUType { Addition = 0, Multiplication = 1, Exact = 2 }
