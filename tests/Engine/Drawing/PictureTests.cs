/*
 * Follows pictures from their source through loading, painting and the cache on disk. Most checks
 * go through Look, which asks a picture for a region of a certain size, paints the atlas and reads
 * single pixels. Loading and painting are separate steps, so a picture can load well and still
 * fail when it is painted. The atlas and PictureCache are static: tests of the cache empty the
 * atlas first, so that a picture is not simply found there, and the cache must be closed before
 * another test runs.
 */
using SkiaSharp;

namespace Engine.Tests;

public class PictureTests
{
    /// <summary>
    /// The left half is red, a blue circle of radius 4 sits in the middle of the right half, and
    /// the corners around it stay transparent.
    /// </summary>
    const string Flag = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 10" data-border="1 2 3 4">
          <rect width="10" height="10" fill="#f00"/><circle cx="15" cy="5" r="4" fill="#00f"/>
        </svg>
        """;

    [Fact]
    public void AnSvgIsDrawnAtAnySizeInGreyAndAsASilhouette()
    {
        using var play = new Play(("flag.svg", Flag));
        var flag = Resources.Load<Picture>("flag")!;
        Assert.Equal((new Vector2(20, 10), new Margins(1, 2, 3, 4)), (flag.Size, flag.Border));

        // The picture is stretched by 3 across and by 9 down, so the middle of the circle at (15,
        // 5) is found at (45, 45).
        Assert.Equal([SKColors.Red, SKColors.Blue, SKColors.Empty], Look(flag, 60, 90, (5, 5), (45, 45), (59, 1)));
        Assert.Equal([new SKColor(59, 48, 94), new SKColor(28, 11, 63), SKColors.Empty], Look(flag.Grey(), 40, 20, (5, 5), (30, 10), (39, 1)));
        Assert.Equal([SKColors.White, SKColors.White, SKColors.Empty], Look(flag.Silhouette(), 40, 20, (5, 5), (30, 10), (39, 1)));

        // With a rim of 2 units the circle reaches 6 from its middle, which has moved by 2.
        var wider = flag.Silhouette(rim: 2);
        Assert.Equal(new Vector2(24, 14), wider.Size);
        // At ten pixels per unit the circle's middle is at (170, 70) and its rim reaches 60
        // pixels. The first two places are 55 away, inside the rim but outside the circle itself,
        // and the third is about 71 away.
        Assert.Equal([SKColors.White, SKColors.White, SKColors.Empty], Look(wider, 240, 140, (170, 15), (225, 70), (220, 20)));
        // The same rim must return the same object, or each call would paint the silhouette again.
        Assert.Same(wider, flag.Silhouette(rim: 2));
        Assert.Empty(play.Lines);
    }

    [Fact]
    public void ASuffixInThePathMirrorsColoursOrGreysThePicture()
    {
        using var play = new Play(("flag.svg", Flag));
        // Mirrored, x = 5 shows what was at 14, inside the circle, and x = 15 shows what was at 4,
        // in the red half.
        Assert.Equal([SKColors.Empty, SKColors.Blue, SKColors.Red], Look(Resources.Load<Picture>("flag:mirrored")!, 20, 10, (0, 0), (5, 5), (15, 5)));
        Assert.Equal([new SKColor(0x5d, 0x6a, 0x96)], Look(Resources.Load<Picture>("flag:#5d6a96")!, 20, 10, (5, 5)));
        Assert.Same(Resources.Load<Picture>("flag")!.Grey(), Resources.Load<Picture>("flag:grey"));
        // An unknown suffix gives null even though the picture exists, and so does a known suffix
        // on a missing picture.
        Assert.Null(Resources.Load<Picture>("flag:upright"));
        Assert.Null(Resources.Load<Picture>("sail:grey"));
    }

    /// <summary>
    /// The size in units comes from the pixels of the image, 3 by 2. Bytes that are no image at all
    /// throw.
    /// </summary>
    [Fact]
    public void APictureCanBeMadeFromTheBytesOfAPng()
    {
        using var pixels = new SKBitmap(3, 2);
        pixels.Erase(SKColors.Lime);
        using var file = new MemoryStream();
        Png.Write(pixels, file);

        var picture = Picture.FromImage(file.ToArray());
        Assert.Equal(new Vector2(3, 2), picture.Size);
        Assert.Equal([SKColors.Lime], Look(picture, 30, 20, (15, 10)));
        Assert.Throws<InvalidDataException>(() => Picture.FromImage([1, 2, 3]));
    }

    [Fact]
    public void ABrokenPictureIsLoggedWithItsNameAndOthersAreDrawn()
    {
        using var play = new Play(
            ("flag.svg", Flag), ("torn.svg", Flag.Replace("</svg>", "")), ("boxless.svg", "<svg/>"), ("text.svg", "ahoy"));
        Assert.Null(Resources.Load<Picture>("boxless"));
        Assert.Null(Resources.Load<Picture>("text"));

        // The missing end tag does not stop the picture from loading. It is only noticed when Look
        // paints the atlas, so its error comes last, and the flag painted in the same call must
        // still succeed.
        Resources.Load<Picture>("torn")!.RegionFor(new(20, 10));
        Assert.Equal([SKColors.Red], Look(Resources.Load<Picture>("flag")!, 20, 10, (5, 5)));
        Assert.Equal(["boxless.svg", "text.svg", "torn"], play.Errors.Select(error => error.Split(':')[0]));
    }

    [Fact]
    public void APictureIsReadFromTheDiskCacheUnlessTheCachedFileIsDamaged()
    {
        using var folder = new TemporaryFolder();
        Atlas.Empty();
        PictureCache.Open(folder.Path);
        try
        {
            // Draw makes a new picture from the same bytes each time, so a later call can only
            // find the earlier result by its content.
            var painted = Draw();
            var file = "";
            // The file is written in the background, so the test waits until exactly one exists
            // and keeps its path.
            Patience.Until(() => Directory.GetFiles(folder.Path, "*-20x10", SearchOption.AllDirectories) is [var written] && (file = written) != "");
            // An image of the same size but another colour takes the file's place. If Draw then
            // returns lime, the picture came from the disk and was not painted again.
            using (var other = new SKBitmap(20, 10))
            {
                other.Erase(SKColors.Lime);
                using var stream = File.Create(file);
                Png.Write(other, stream);
            }
            Assert.Equal(SKColors.Lime, Draw());

            // Without its last 25 bytes the file is incomplete, so the picture must be painted
            // anew, with nothing of the lime shining through.
            File.WriteAllBytes(file, File.ReadAllBytes(file)[..^25]);
            Assert.Equal(painted, Draw());
        }
        finally { PictureCache.Close(); }

        // Half transparent, so that it would show what a damaged file has left behind.
        static SKColor Draw() => Look(Picture.FromImage(System.Text.Encoding.UTF8.GetBytes(Flag.Replace("<rect", "<rect opacity='0.5'"))), 20, 10, (5, 5)).Single();
    }

    [Fact]
    public void NoPictureOfAGameThatHasEndedIsWrittenIntoTheNextCache()
    {
        using var folder = new TemporaryFolder();
        Atlas.Empty();
        using (new Play(("flag.svg", Flag)))
        {
            PictureCache.Open(Path.Combine(folder.Path, "first"));
            // Eight widths need eight separate regions, so there is plenty to write when the game
            // ends right after painting.
            for (var width = 501; width <= 508; width++) Resources.Load<Picture>("flag")!.RegionFor(new(width, 500));
            Atlas.Paint();
        }
        // The end of the game has closed the cache, so the second one starts on its own and must
        // stay empty.
        Assert.False(PictureCache.IsOpen);

        PictureCache.Open(Path.Combine(folder.Path, "second"));
        PictureCache.Close();
        Assert.Empty(Directory.GetFiles(Path.Combine(folder.Path, "second"), "*", SearchOption.AllDirectories));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void IfTheDiskCacheCannotBeWrittenItIsClosedWithAWarning(bool hasFolder)
    {
        using var folder = new TemporaryFolder();
        using var play = new Play(("flag.svg", Flag));
        Atlas.Empty();
        PictureCache.Open(folder.Path);
        // Opening the cache has created a single folder inside the given one. The test spoils
        // either the name of the finished file or this whole folder.
        var cache = Directory.GetDirectories(folder.Path).Single();
        // A folder in the place of the finished file makes the last step of writing fail, as on a full disk.
        if (hasFolder) Directory.CreateDirectory(Path.Combine(cache, new ContentHash().Add<byte>(System.Text.Encoding.UTF8.GetBytes(Flag)) + "-20x10"));
        else Directory.Delete(cache);

        // The failure must not affect the drawing itself. The warning may arrive later than the
        // picture, hence the wait.
        Assert.Equal([SKColors.Red], Look(Resources.Load<Picture>("flag")!, 20, 10, (5, 5)));
        Patience.Until(() => play.Lines.Count > 0);
        Assert.False(PictureCache.IsOpen);
        Assert.Equal([LogLevel.Warning], play.Lines.Select(line => line.Level));
        // No half-written file may stay behind. The folder made above does not count, as only
        // files are listed.
        Assert.Empty(Directory.GetFiles(folder.Path, "*", SearchOption.AllDirectories));
    }

    [Fact]
    public void EveryPictureOfTheGamesCanBeDrawn()
    {
        using var play = new Play();
        Atlas.Empty();
        // A picture that cannot be loaded gives null and is skipped here, but its logged error
        // still fails the test. Those that break in painting are found by the one Paint after the
        // loop.
        foreach (var folder in Directory.GetDirectories(ContentFolder.FullPath))
        {
            var root = new FolderRoot(folder);
            Resources.Mount(root);
            foreach (var file in root.Files.Where(file => file.EndsWith(".svg", StringComparison.Ordinal)))
                Resources.Load<Picture>(Path.ChangeExtension(file, null))?.RegionFor(new(16));
            Resources.Unmount(root);
        }
        Atlas.Paint();
        Assert.Empty(play.Errors);
    }

    /// <summary>Draws a picture and returns the colours of some pixels, counted from the upper left.</summary>
    static IEnumerable<SKColor> Look(Picture picture, int width, int height, params (int X, int Y)[] places)
    {
        var atlasRegion = picture.RegionFor(new(width, height));
        Atlas.Paint();
        return [.. places.Select(place => Atlas.Pages[atlasRegion.Page].PixelAt(atlasRegion.X + place.X, atlasRegion.Y + place.Y))];
    }
}
