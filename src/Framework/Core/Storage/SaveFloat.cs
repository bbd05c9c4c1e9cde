/*
 * Holds a float that is either stored under the chain's key or, when another parameter follows,
 * written into that key.
 */
namespace Vrex;

/// <summary>A number with a fraction among the local preferences.</summary>
public sealed class SaveFloat(SaveKey key, float number) : SaveParameter(key)
{
    protected override object Own
    {
        get => number;
        // Unboxing does not convert, so a boxed int or double throws.
        set => number = (float)value;
    }

    protected override void Write(Preferences preferences, string name) => preferences.Set(name, number);
    protected override void Read(Preferences preferences, string name) => number = preferences.Get(name, number);
}
