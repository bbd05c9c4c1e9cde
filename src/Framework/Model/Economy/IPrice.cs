namespace Vrex;

/// <summary>Something to pay, or, as a reward, to be given.</summary>
public interface IPrice
{
    int Level { get; }
    string Id { get; }
    string TextRight { get; }
    string TextLeft { get; }

    /// <summary>The path of a picture.</summary>
    string Icon { get; }
    string ResourceId { get; }
    Color Color { get; }
    string GetIcon(string type, string quality);

    /// <summary>Whether the payment was made, or begun where it takes time; then the callback tells how it ended.</summary>
    bool Pay(IPayer payer, Action<bool>? callback, long count);
    void Do(IPayer payer, Action<bool>? callback, long count);
    bool Check(IPayer payer, long count);
    string GetAmountString(IPayer payer);
    double GetAmount(IPayer payer, long count);
    long GetMaximumCount(IPayer payer);
}

/// <summary>Whoever pays prices and gets rewards: the profile.</summary>
public interface IPayer
{
    /// <summary>What a growing price depends on, for instance how often the thing was bought.</summary>
    long GetDependence(ReferenceType dependenceReferenceType, string dependenceReferenceId);

    T? GetDatas<T>(ReferenceType type) where T : DataCollection;
}

/// <summary>How a reward changes what the player has.</summary>
public enum RRUType { Addition = 0, Multiplication = 1 }
