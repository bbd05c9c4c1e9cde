namespace Engine;

/// <summary>
/// What is printed on the keys of the player's keyboard. <see cref="Key"/> names a key after its place on a US keyboard: the
/// key that it calls Q has an A on it in France.
/// </summary>
public static class KeyboardLayout
{
    /// <summary>The characters on a US keyboard by scan code, the number by which a keyboard reports a key. Keys without a character have a space.</summary>
    const string Us = "  1234567890-=  QWERTYUIOP[]  ASDFGHJKL;'` \\ZXCVBNM,./";

    static readonly Key[] keys = Enum.GetValues<Key>();

    static KeyboardLayout() => Game.Resetting += () => Labels = Us;

    /// <summary>The characters on the player's keyboard by scan code. Changes when he switches to another layout.</summary>
    public static string Labels { get; private set; } = Us;

    /// <summary>Returns what is printed on a key, such as "A", or the key's name if it types no character.</summary>
    public static string LabelOf(Key key) => OnUsKeyboard(key) is { } us ? Labels[Us.IndexOf(us)].ToString() : key.ToString();

    /// <summary>Returns the key with a character printed on it. Commands such as Ctrl+C belong to that key, wherever it is.</summary>
    /// <param name="us">The character as a US keyboard has it. If no key of the present layout has it, the US place counts.</param>
    public static Key Find(char us)
    {
        var code = Labels.IndexOf(us);
        return Array.Find(keys, key => OnUsKeyboard(key) == (code < 0 ? us : Us[code]));
    }

    /// <summary>
    /// Takes over the layout that is in use now. Without Latin letters, as in Russian or Greek, the US labels stay: such keyboards
    /// have both. So do the digits, which some layouts only type with Shift.
    /// </summary>
    /// <param name="characterOf">Returns the character on a key, given its scan code, or '\0' if it has none.</param>
    internal static void Read(Func<int, char> characterOf)
    {
        var own = string.Concat(Us.Select((_, code) => characterOf(code)));
        Labels = own.Contains('A') ? string.Concat(Us.Zip(own, (us, label) => label <= ' ' || us == ' ' || char.IsAsciiDigit(us) ? us : label)) : Us;
    }

    static char? OnUsKeyboard(Key key) => key switch
    {
        <= Key.Z => (char)('A' + (key - Key.A)),
        <= Key.Nine => (char)('0' + (key - Key.Zero)),
        >= Key.Grave and <= Key.RightBracket => "`-=,./\\;'[]"[key - Key.Grave],
        _ => null,
    };
}
