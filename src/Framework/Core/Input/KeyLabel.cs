namespace Vrex;

/// <summary>Shows what is printed on some keys of the player's keyboard, in the label on the same object.</summary>
public class KeyLabel : Component
{
    /// <summary>The keys by their US names, so "A" is the key beside CapsLock.</summary>
    public Key[] keys = [];

    protected override void OnFirstFrame() => Get<Label>()?.SetText(() => string.Join(' ', keys.Select(KeyboardLayout.LabelOf)));
}
