namespace Engine.Synth;

/// <summary>Converts the recipe of a piece of music to a score: which instrument plays which note, when and how loudly.</summary>
sealed class Arranger
{
    const string Use = "use", Chords = "chords", Up = "up";
    const int PhraseBars = 4;

    /// <summary>A section of the piece, such as a verse. Start and length are in beats, <paramref name="Up"/> is the transposition in semitones.</summary>
    public readonly record struct Section(string Name, Dictionary<string, string> Lines, int Start, int Length, int Up);

    readonly MusicRecipe piece;
    readonly Phrases phrases;
    readonly TempoMap tempoMap;
    readonly Harmony harmony = new();
    readonly List<Section> sections = [];

    public Arranger(MusicRecipe piece)
    {
        this.piece = piece;
        phrases = new Phrases(piece.Phrases);
        tempoMap = new TempoMap(piece.Tempo, piece.Swing, piece.Sway, PhraseBars * piece.Beats);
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

    /// <summary>Length of the piece in beats.</summary>
    public int Beats => sections[^1].Start + sections[^1].Length;

    /// <summary>Returns the complete score of a piece of music.</summary>
    public static Score Arrange(MusicRecipe piece, InstrumentBank instrumentBank)
    {
        var arranger = new Arranger(piece);
        var scoreTracks = piece.Players.Select(part => instrumentBank.CreateTrack(part.Key, part.Value));
        var noteEvents = piece.Players.SelectMany((part, player) => arranger.NoteEvents(player, part.Key, part.Value));
        return new Score([.. scoreTracks], [.. noteEvents.OrderBy(noteEvent => noteEvent.Frame)], arranger.Loop, piece.Room);
    }

    /// <summary>Length of the piece in stereo samples. A whole number of blocks, so that every repetition sounds exactly the same.</summary>
    int Loop => SoundMath.Frames(tempoMap.Seconds(Beats)) / Sequencer.Block * Sequencer.Block;

    /// <summary>
    /// Returns the lines of a section by player. If the section varies another one, the
    /// other's lines are used for players without a line of their own.
    /// </summary>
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

    /// <summary>Returns the notes of a player with their exact times, including small random variations.</summary>
    IEnumerable<NoteEvent> NoteEvents(int player, string name, PartRecipe part)
    {
        var chance = new Noise((uint)player);
        var before = 0.0;
        var silentFrom = 0.0;
        foreach (var scoreNote in Tones(name, part))
        {
            var start = tempoMap.Seconds(scoreNote.Start);
            var seconds = (tempoMap.Seconds(scoreNote.Start + scoreNote.Length) - start) * part.Touch;
            var late = scoreNote.Late + part.Loose * Math.Abs(chance.Next());
            var strength = Math.Min(1, scoreNote.Strength * Accent(scoreNote) * (1 + 0.06 * chance.Next()));
            var hertz = Pitch.Hertz(scoreNote.Pitch);
            var note = new Note(hertz, seconds, (float)strength, chance.Seed(), scoreNote.Start <= silentFrom ? before : 0);
            yield return new NoteEvent(Math.Min(SoundMath.Frames(start + late), Loop - 1), player, scoreNote.Pitch, note);
            before = hertz;
            silentFrom = scoreNote.Start + scoreNote.Length;
        }
    }

    /// <summary>Returns the factor for the loudness of a note: highest on the first beat of a bar, lowest for short notes between beats.</summary>
    double Accent(ScoreNote scoreNote) => scoreNote.Start % piece.Beats == 0 ? 1.06 : scoreNote.Start % 1 == 0 || scoreNote.Length >= 1 ? 1 : 0.9;

    /// <summary>Returns all notes of a player as written, without variations in time.</summary>
    public IEnumerable<ScoreNote> Tones(string player, PartRecipe part)
    {
        var hands = part.Plays == PartRole.Chords ? Voicings(Pitch.Parse(part.From), part.Strings) : [];
        return sections.Where(section => section.Lines.GetValueOrDefault(player, "") != "").SelectMany(section =>
            RecipeReader.WithErrorLocation($"{section.Name}, {player}", () => Tones(section, section.Lines[player], part, hands).ToArray()));
    }

    IEnumerable<ScoreNote> Tones(Section section, string line, PartRecipe part, int[][] hands)
    {
        var tokens = phrases.Read(line);
        var lowest = Pitch.Parse(part.From);
        if (part.Plays == PartRole.Tune) return Melody(section, tokens);
        var steps = Pattern.Steps(tokens, piece.Beats, section.Start, section.Start + section.Length);
        return part.Plays switch
        {
            PartRole.Chords => Pattern.Chords(Pattern.Renewed(steps, harmony), harmony, hands),
            PartRole.Bass => Pattern.Bass(Pattern.Renewed(steps, harmony), harmony, lowest),
            _ => Pattern.Beats(steps, lowest),
        };
    }

    IEnumerable<ScoreNote> Melody(Section section, IEnumerable<Token> tokens)
    {
        foreach (var scoreNote in AbcNotation.Read(tokens, piece.Beats))
        {
            if (scoreNote.Start >= section.Length) throw new FormatException($"the tune goes on after the {section.Length / piece.Beats} bars of the section");
            yield return scoreNote with { Start = section.Start + scoreNote.Start, Pitch = scoreNote.Pitch + section.Up };
        }
    }

    /// <summary>Returns the pitches that a chord instrument plays, for each chord of the piece.</summary>
    int[][] Voicings(int lowest, int strings)
    {
        var hands = new List<int[]>();
        foreach (var chord in harmony.Chords) hands.Add(Voicing.After(hands.LastOrDefault(), chord, lowest, strings));
        return [.. hands];
    }
}
