using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>Copies the atlas pages to textures on the graphics device. Only rows in use are copied, since a whole page takes 64 MB.</summary>
sealed unsafe class AtlasTextures
{
    const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
    const int PixelBytes = 4;

    /// <summary>Number of rows by which textures grow. Each growth makes a new texture.</summary>
    const int Growth = 256;

    const int StripRows = Growth / 16;

    readonly List<(AtlasPage Page, Texture2D Texture)> textures = [];

    /// <summary>Id of a page's texture on the graphics device.</summary>
    internal uint this[int page] => textures[page].Texture.Id;

    /// <summary>Copies all changes of the atlas. Call this before the first quad of a frame; copying between quads takes four times as long.</summary>
    internal void Update()
    {
        if (textures.Count > 0 && (Atlas.Pages.Count == 0 || textures[0].Page != Atlas.Pages[0])) UnloadAll();
        for (var i = 0; i < Atlas.Pages.Count; i++)
        {
            var page = Atlas.Pages[i];
            if (i == textures.Count) textures.Add((page, Create(page.Width, page.Height)));
            else if (textures[i].Texture.Height < page.Height) textures[i] = (page, Grow(textures[i].Texture, page.Height));
            foreach (var (atlasRegion, pixels) in page.Changes)
                Rlgl.UpdateTexture(this[i], atlasRegion.X, atlasRegion.Y, atlasRegion.Width, atlasRegion.Height, Format, (void*)pixels.GetPixels());
            page.DropChanges();
        }
    }

    /// <summary>Unloads all textures, because the atlas was cleared.</summary>
    void UnloadAll()
    {
        foreach (var (_, texture) in textures) Raylib.UnloadTexture(texture);
        textures.Clear();
    }

    static Texture2D Grow(Texture2D old, int rows)
    {
        var pixels = Rlgl.ReadTexturePixels(old.Id, old.Width, old.Height, Format);
        Raylib.UnloadTexture(old);
        var grown = Create(old.Width, rows);
        Rlgl.UpdateTexture(grown.Id, 0, 0, old.Width, old.Height, Format, pixels);
        Raylib.MemFree(pixels);
        return grown;
    }

    static Texture2D Create(int width, int rows)
    {
        var height = (rows + Growth - 1) / Growth * Growth;
        var texture = new Texture2D { Id = Rlgl.LoadTexture(null, width, height, Format, 1), Width = width, Height = height, Mipmaps = 1, Format = Format };
        Clear(texture);
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
        return texture;
    }

    /// <summary>Makes a texture transparent, including the gaps between pictures, which are never copied. Works in strips to save memory.</summary>
    static void Clear(Texture2D texture)
    {
        var strip = NativeMemory.AllocZeroed((nuint)(texture.Width * StripRows), PixelBytes);
        for (var y = 0; y < texture.Height; y += StripRows) Rlgl.UpdateTexture(texture.Id, 0, y, texture.Width, StripRows, Format, strip);
        NativeMemory.Free(strip);
    }
}
