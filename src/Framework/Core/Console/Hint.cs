namespace Vrex.CONSOLE;

/// <summary>Examples of what a command can be called with.</summary>
public class Hint
{
    public Cheat cheat;
    public string[] values = [];

    public IEnumerable<string> list => values.Select(value => $"{cheat} {value}");
}
