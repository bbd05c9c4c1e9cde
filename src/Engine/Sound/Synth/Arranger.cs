namespace Engine.Synth;

/// <summary>Turns the recipe of a piece into a score: who plays which note, when, and how strongly.</summary>
sealed class Arranger
{
    const string Use = "use", Chords = "chords", Up = "up";
    const int PhraseBars = 4;

    /// <summary>A section where it stands in the piece, in beats.</summary>
    public readonly record struct Section(string Name, Dictionary<string, string> Lines, int Start, int Length, int Up);

    readonly PieceRecipe piece;
    readonly Phrases phrases;
    readonly Clock clock;
    readonly Harmony harmony = new();
    readonly List<Section> sections = [];

    public Arranger(PieceRecipe piece)
    {
        this.piece = piece;
        phrases = new Phrases(piece.Phrases);
        clock = new Clock(piece.Tempo, piece.Swing, piece.Sway, PhraseBars * piece.Beats);
        var start = 0;
        foreach (var name in piece.Form.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var lines = Lines(name);
            var up = int.Parse(lines.GetValueOrDefault(Up, "0"));
            var length = harmony.Add(lines[Chords], piece.Beats, start, up);
            sections.Add(new Section(name, lines, start, length, up));
            start += length;
        }
    }

    public int Beats => sections[^1].Start + sections[^1].Length;

    public static Score Arrange(PieceRecipe piece, Orchestra orchestra)
    {
        var arranger = new Arranger(piece);
        var players = piece.Players.Select(part => orchestra.Hire(part.Key, part.Value));
        var cues = piece.Players.SelectMany((part, player) => arranger.Cues(player, part.Key, part.Value));
        return new Score([.. players], [.. cues.OrderBy(cue => cue.Frame)], arranger.Loop, piece.Room);
    }

    /// <summary>A whole number of blocks, so that every round sounds exactly the same.</summary>
    int Loop => Sample.Frames(clock.Seconds(Beats)) / Performance.Block * Performance.Block;

    /// <summary>A section's own lines, over those of the section that it varies.</summary>
    Dictionary<string, string> Lines(string name)
    {
        if (!piece.Sections.TryGetValue(name, out var lines)) throw new FormatException($"no section is called '{name}'");
        if (lines.Keys.FirstOrDefault(key => key is not (Use or Chords or Up) && !piece.Players.ContainsKey(key)) is { } stranger)
            throw new FormatException($"{name}: no player is called '{stranger}'");
        if (!lines.TryGetValue(Use, out var varied)) return lines;
        var all = new Dictionary<string, string>(Lines(varied));
        foreach (var (player, line) in lines) all[player] = line;
        return all;
    }

    IEnumerable<Cue> Cues(int player, string name, PartRecipe part)
    {
        var chance = new Noise((uint)player);
        var before = 0.0;
        var silentFrom = 0.0;
        foreach (var tone in Tones(name, part))
        {
            var start = clock.Seconds(tone.Start);
            var seconds = (clock.Seconds(tone.Start + tone.Length) - start) * part.Touch;
            var late = tone.Late + part.Loose * Math.Abs(chance.Next());
            var strength = Math.Min(1, tone.Strength * Accent(tone) * (1 + 0.06 * chance.Next()));
            var hertz = Pitch.Hertz(tone.Pitch);
            var note = new Note(hertz, seconds, (float)strength, chance.Seed(), tone.Start <= silentFrom ? before : 0);
            yield return new Cue(Math.Min(Sample.Frames(start + late), Loop - 1), player, tone.Pitch, note);
            before = hertz;
            silentFrom = tone.Start + tone.Length;
        }
    }

    /// <summary>The first beat of a bar carries most, short notes between the beats least.</summary>
    double Accent(Tone tone) => tone.Start % piece.Beats == 0 ? 1.06 : tone.Start % 1 == 0 || tone.Length >= 1 ? 1 : 0.9;

    /// <summary>All that a player plays, as it would stand on paper.</summary>
    public IEnumerable<Tone> Tones(string player, PartRecipe part)
    {
        var hands = part.Plays == Plays.Chords ? Hands(Pitch.Parse(part.From), part.Strings) : [];
        return sections.Where(section => section.Lines.GetValueOrDefault(player, "") != "").SelectMany(section =>
            Recipe.Explained($"{section.Name}, {player}", () => Tones(section, section.Lines[player], part, hands).ToArray()));
    }

    IEnumerable<Tone> Tones(Section section, string line, PartRecipe part, int[][] hands)
    {
        var words = phrases.Read(line);
        var lowest = Pitch.Parse(part.From);
        if (part.Plays == Plays.Tune) return Melody(section, words);
        var steps = Pattern.Steps(words, piece.Beats, section.Start, section.Start + section.Length);
        return part.Plays switch
        {
            Plays.Chords => Pattern.Chords(Pattern.Renewed(steps, harmony), harmony, hands),
            Plays.Bass => Pattern.Bass(Pattern.Renewed(steps, harmony), harmony, lowest),
            _ => Pattern.Beats(steps, lowest),
        };
    }

    IEnumerable<Tone> Melody(Section section, IEnumerable<Word> words)
    {
        foreach (var tone in Tune.Read(words, piece.Beats))
        {
            if (tone.Start >= section.Length) throw new FormatException($"the tune goes on after the {section.Length / piece.Beats} bars of the section");
            yield return tone with { Start = section.Start + tone.Start, Pitch = tone.Pitch + section.Up };
        }
    }

    int[][] Hands(int lowest, int strings)
    {
        var hands = new List<int[]>();
        foreach (var chord in harmony.Chords) hands.Add(Voicing.After(hands.LastOrDefault(), chord, lowest, strings));
        return [.. hands];
    }
}
