using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>The atlas pages as the graphics device knows them: only the rows in use, since a whole page takes 64 MB.</summary>
sealed unsafe class AtlasTextures
{
    const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
    const int PixelBytes = 4;

    /// <summary>A texture grows by that many rows at least: each time it is made anew.</summary>
    const int Growth = 256;

    const int StripRows = Growth / 16;

    readonly List<(AtlasPage Page, Texture2D Texture)> known = [];

    internal uint this[int page] => known[page].Texture.Id;

    /// <summary>Copies what has changed. All of it goes before the first quad: in between it would cost four times as much.</summary>
    internal void Update()
    {
        if (known.Count > 0 && (Atlas.Pages.Count == 0 || known[0].Page != Atlas.Pages[0])) Forget();
        for (var i = 0; i < Atlas.Pages.Count; i++)
        {
            var page = Atlas.Pages[i];
            if (i == known.Count) known.Add((page, Create(page.Height)));
            else if (known[i].Texture.Height < page.Height) known[i] = (page, Grow(known[i].Texture, page.Height));
            foreach (var (atlasRegion, pixels) in page.Changes)
                Rlgl.UpdateTexture(this[i], atlasRegion.X, atlasRegion.Y, atlasRegion.Width, atlasRegion.Height, Format, (void*)pixels.GetPixels());
            page.DropChanges();
        }
    }

    /// <summary>The atlas has started over.</summary>
    void Forget()
    {
        foreach (var (_, texture) in known) Raylib.UnloadTexture(texture);
        known.Clear();
    }

    static Texture2D Grow(Texture2D old, int rows)
    {
        var pixels = Rlgl.ReadTexturePixels(old.Id, old.Width, old.Height, Format);
        Raylib.UnloadTexture(old);
        var grown = Create(rows);
        Rlgl.UpdateTexture(grown.Id, 0, 0, old.Width, old.Height, Format, pixels);
        Raylib.MemFree(pixels);
        return grown;
    }

    static Texture2D Create(int rows)
    {
        var height = (rows + Growth - 1) / Growth * Growth;
        var texture = new Texture2D { Id = Rlgl.LoadTexture(null, Atlas.PageSize, height, Format, 1), Width = Atlas.PageSize, Height = height, Mipmaps = 1, Format = Format };
        Clear(texture);
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
        return texture;
    }

    /// <summary>All over, since the gaps between regions are never copied. In strips, or it would take its own size in memory once more.</summary>
    static void Clear(Texture2D texture)
    {
        var strip = NativeMemory.AllocZeroed(Atlas.PageSize * StripRows, PixelBytes);
        for (var y = 0; y < texture.Height; y += StripRows) Rlgl.UpdateTexture(texture.Id, 0, y, Atlas.PageSize, StripRows, Format, strip);
        NativeMemory.Free(strip);
    }
}
