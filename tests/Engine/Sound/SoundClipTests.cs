using System.Text;
using Engine.Synth;

namespace Engine.Tests;

public class SoundClipTests
{
    static SoundEffect Effect(string name) => new(name, Recipes.All<SoundRecipe>("sounds").Single(sound => sound.Name == name).Recipe, Recipes.Orchestra);

    static Vector2[] Play(SoundClip clip, int count)
    {
        var frames = new Vector2[count];
        var stream = clip.Open();
        for (var rest = frames.AsSpan(); !rest.IsEmpty; rest = rest[Math.Min(rest.Length, 700)..])
        {
            Patience.Until(() => stream.IsReady);
            stream.Read(rest[..Math.Min(rest.Length, 700)], loop: false);
        }
        return frames;
    }

    [Fact]
    public void ASoundEffectIsRenderedAheadAndVariesWithEachPlayAndStep()
    {
        var merge = Effect("merge");
        Patience.Until(() => merge.Open().IsReady);
        var takes = Enumerable.Range(0, 3).Select(_ => Play(merge, 20000)).ToArray();
        Assert.NotEqual(takes[0], takes[1]);
        Assert.Contains(Play(merge, 20000), takes);

        Assert.Same(merge.AtStep(4), merge.AtStep(4));
        double Centre(SoundClip clip) => Spectrum.Centre(Spectrum.Average(Play(clip, 20000), 4096));
        Assert.InRange(Centre(merge.AtStep(9)), Centre(merge) * 1.5, double.MaxValue);
    }

    [Theory]
    [InlineData("click")]
    [InlineData("merge")]
    [InlineData("level-up")]
    public void AnInaudibleEffectIsNotRenderedButLastsAboutAsLong(string name)
    {
        const int Frame = Mixer.Rate / 60;
        using var play = new Play();
        var heard = Recipes.All<SoundRecipe>("sounds").Single(sound => sound.Name == name).Recipe.Render(Recipes.Orchestra).Frames.Length;
        Assert.True(new ClipStream(render: () => throw new InvalidOperationException(), () => heard).Skip(Frame, loop: false));

        var unheard = Effect(name).Open();
        while (unheard.Skip(Frame, loop: false)) Assert.InRange(unheard.Position, 0, heard + Mixer.Rate / 2);
        Assert.InRange(unheard.Position, heard / 4, heard + Mixer.Rate / 2);
    }

    [Fact]
    public void MusicRenderedInTheBackgroundIsComplete()
    {
        var recipe = Recipes.All<MusicRecipe>("music").Single(piece => piece.Name == "menu").Recipe;
        var expected = new Vector2[Mixer.Rate * 8];
        new MusicSynthesizer(recipe, Recipes.Orchestra).Read(expected);
        Assert.Equal(expected, Play(new MusicPiece("menu", recipe, Recipes.Orchestra), expected.Length));
    }

    [Theory]
    [InlineData(1, 1, 16, "0040 00C0", 0.5f, 0.5f, -0.5f, -0.5f)]
    [InlineData(1, 2, 16, "0040 0000 00C0 0080", 0.5f, 0, -0.5f, -1)]
    [InlineData(1, 2, 24, "000040 000000 0000C0 000080", 0.5f, 0, -0.5f, -1)]
    [InlineData(3, 1, 32, "0000003F 000080BE", 0.5f, 0.5f, -0.25f, -0.25f)]
    public void AWavFileIsReadAsWritten(short kind, short channels, short bits, string data, float left, float right, float nextLeft, float nextRight)
    {
        var recordedClip = WavFile.Read("drop", Wav(kind, channels, bits, Convert.FromHexString(data.Replace(" ", ""))));
        Assert.Equal([new(left, right), new(nextLeft, nextRight)], Play(recordedClip, 2));
        Assert.Equal(22050, recordedClip.Open().Rate);
    }

    [Fact]
    public void AFileThatIsNoUncompressedWavIsRefused()
    {
        Assert.Throws<FormatException>(() => WavFile.Read("text", "RIFF or so, but no sound"u8));
        Assert.Throws<FormatException>(() => WavFile.Read("cut", Wav(1, 1, 16, [1, 2]).AsSpan(0, 30)));
        Assert.Throws<FormatException>(() => WavFile.Read("packed", Wav(17, 1, 4, [1, 2])));
    }

    /// <summary>Returns a WAV file that has a text of odd length before the sound, as many programs write it.</summary>
    static byte[] Wav(short kind, short channels, short bits, byte[] data)
    {
        var file = new MemoryStream();
        var writer = new BinaryWriter(file, Encoding.ASCII);
        writer.Write("RIFF\0\0\0\0WAVEnote\u0003\0\0\0abc\0fmt \u0010\0\0\0"u8);
        writer.Write(kind);
        writer.Write(channels);
        writer.Write(22050);
        writer.Write(22050 * channels * bits / 8);
        writer.Write((short)(channels * bits / 8));
        writer.Write(bits);
        writer.Write("data"u8);
        writer.Write(data.Length);
        writer.Write(data);
        return file.ToArray();
    }
}
