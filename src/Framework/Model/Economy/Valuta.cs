/*
 * Pairs a currency with a whole amount, both changeable after construction.
 */
namespace Vrex;

/// <summary>An amount of one currency.</summary>
public class Valuta
{
    public ValutaName name;
    public int value;

    /// <summary>
    /// Leaves the currency at None and the amount at 0.
    /// </summary>
    public Valuta() { }

    public Valuta(int value) : this(ValutaName.Credits, value) { }

    public Valuta(ValutaName name, int value)
    {
        this.name = name;
        this.value = value;
    }
}
