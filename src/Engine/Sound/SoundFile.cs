using System.Text.Json.Nodes;
using Engine.Synth;

namespace Engine;

/// <summary>Reads sound clips from content files: WAV recordings, and recipes of sound effects and music.</summary>
static class SoundFile
{
    const string Voices = "sound/voices";

    static SoundFile() => Resources.Register([".jsonc"], file => InstrumentBank.Read(file.ReadText()));

    public static SoundClip Read(ContentFile file)
    {
        var name = Path.GetFileName(file.Path);
        if (file.Extension == ".wav") return WavFile.Read(name, file.ReadBytes());
        var instrumentBank = Resources.Load<InstrumentBank>(Voices) ?? throw new FormatException($"it needs the instruments of \"{Voices}\".");
        var text = file.ReadText();
        return RecipeReader.Read<JsonObject>(text).ContainsKey("layers")
            ? new SoundEffect(name, RecipeReader.Read<SoundRecipe>(text), instrumentBank)
            : new MusicPiece(name, RecipeReader.Read<MusicRecipe>(text), instrumentBank);
    }
}
