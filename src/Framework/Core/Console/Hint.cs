namespace Vrex.CONSOLE;

/// <summary>Example arguments of a console command, offered for completion.</summary>
public class Hint
{
    public Cheat cheat;
    public string[] values = [];

    /// <summary>The complete example commands.</summary>
    public IEnumerable<string> list => values.Select(value => $"{cheat} {value}");
}
