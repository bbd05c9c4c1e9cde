using System.Globalization;

namespace Vrex;

/// <summary>Price in an older form: amounts of several currencies, at most one of each. Newer prices are records, see <see cref="IPrice"/>.</summary>
public class Cost
{
    /// <summary>Value for a currency that is not part of the price.</summary>
    const int None = -1;

    public Valuta[] valutas = [];

    public Cost() { }

    public Cost(int value) : this(new Valuta(value)) { }

    public Cost(ValutaName name, int value) : this(new Valuta(name, value)) { }

    public Cost(params Valuta[] valutas) => this.valutas = valutas;

    /// <summary>Returns the amount in a currency, or -1 if the currency is not part of the price.</summary>
    public int GetCost(ValutaName name)
    {
        foreach (var valuta in valutas)
            if (valuta.name == name) return valuta.value;
        return None;
    }

    public override string ToString() => valutas is [var first, ..] ? first.value.ToString(CultureInfo.InvariantCulture) : "";

    public static implicit operator Cost(int value) => new(value);

    /// <summary>Returns the amount in credits, or -1 if the price contains none.</summary>
    public static implicit operator int(Cost cost) => cost.GetCost(ValutaName.Credits);
}

/// <summary>Amount of one currency in a <see cref="Cost"/>.</summary>
public class Valuta
{
    /// <summary>Label for editors of the price. The game does not use it.</summary>
    public string key = "";
    public ValutaName name;
    public int value;

    public Valuta() { }

    public Valuta(int value) : this(ValutaName.Credits, value) { }

    public Valuta(ValutaName name, int value)
    {
        this.name = name;
        this.value = value;
    }
}

/// <summary>Currencies of a <see cref="Cost"/>. Expa stands for experience.</summary>
public enum ValutaName { None = 0, Credits = 1, Expa = 2, Gold = 3, Point = 4, Money = 5 }
