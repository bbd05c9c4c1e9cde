/*
 * Pairs a text key with a double and leaves conversion to and from a dictionary to
 * DictionarySerializer, in both directions.
 */
namespace Vrex;

/// <summary>Number with a name, such as a statistic and its value.</summary>
public class ParameterValue : ISaved
{
    [Saved] public string key = "";
    [Saved] public double value;

    public ParameterValue() { }

    public ParameterValue(string key, double value)
    {
        this.key = key;
        this.value = value;
    }

    /// <summary>
    /// Field initializers run before this call, so key is not null when the dictionary is read.
    /// </summary>
    public ParameterValue(Dictionary<string, object?>? dictionary) => Deserealize(dictionary);

    public Dictionary<string, object?> Serialize() => DictionarySerializer.Serialize(this);

    public void Deserealize(Dictionary<string, object?>? dictionary) => DictionarySerializer.Deserialize(this, dictionary);
}
