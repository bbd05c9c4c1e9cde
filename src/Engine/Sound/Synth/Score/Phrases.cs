using System.Text.RegularExpressions;

namespace Engine.Synth;

/// <summary>
/// Named phrases that can be used in any melody or pattern: <c>call+2</c> plays
/// "call" two white keys higher, <c>sway*3</c> plays "sway" three times.
/// </summary>
sealed partial class Phrases(IReadOnlyDictionary<string, string> phrases)
{
    /// <summary>Empty set of phrases, for lines that contain only notes.</summary>
    public static readonly Phrases None = new(new Dictionary<string, string>());

    /// <summary>Splits a line into words, and replaces the names of phrases by their content.</summary>
    /// <param name="shift">Number of white keys by which the line is moved up.</param>
    public IEnumerable<Token> Read(string line, int shift = 0)
    {
        foreach (var text in line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var match = Reference().Match(text);
            if (!phrases.TryGetValue(match.Groups[1].Value, out var phrase))
            {
                yield return new Token(text, shift);
                continue;
            }
            var steps = match.Groups[2].Success ? int.Parse(match.Groups[2].Value) : 0;
            var times = match.Groups[3].Success ? int.Parse(match.Groups[3].Value) : 1;
            for (var i = 0; i < times; i++)
                foreach (var token in Read(phrase, shift + steps))
                    yield return token;
        }
    }

    [GeneratedRegex(@"^([A-Za-z]{2,})([+-]\d+)?(?:\*(\d+))?$")]
    private static partial Regex Reference();
}
