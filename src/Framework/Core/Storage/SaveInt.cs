/*
 * Holds an int that is the stored value at the end of a chain and part of the key anywhere else.
 */
namespace Vrex;

/// <summary>A whole number among the local preferences.</summary>
public sealed class SaveInt(SaveKey key, int number) : SaveParameter(key)
{
    protected override object Own
    {
        get => number;
        // Only a boxed int passes; a long throws.
        set => number = (int)value;
    }

    protected override void Write(Preferences preferences, string name) => preferences.Set(name, number);
    protected override void Read(Preferences preferences, string name) => number = preferences.Get(name, number);
}
