/*
 * Holds a text that is stored when it ends the chain and otherwise becomes part of the key.
 */
namespace Vrex;

/// <summary>A text among the local preferences.</summary>
public sealed class SaveString(SaveKey key, string text) : SaveParameter(key)
{
    protected override object Own
    {
        get => text;
        // A boxed number throws here instead of becoming text.
        set => text = (string)value;
    }

    protected override void Write(Preferences preferences, string name) => preferences.Set(name, text);
    protected override void Read(Preferences preferences, string name) => text = preferences.Get(name, text);
}
