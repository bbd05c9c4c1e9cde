using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>Copies the atlas pages to textures on the graphics device. Only rows in use are copied, since a whole page takes 64 MB.</summary>
sealed unsafe class AtlasTextures
{
    const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
    const int PixelBytes = 4;

    /// <summary>
    /// Number of pixels by which textures grow. Each growth makes a new texture. Without a graphics card, that takes some
    /// milliseconds for each megabyte.
    /// </summary>
    const int Growth = 1 << 21;

    const int StripRows = 16;

    readonly List<(AtlasPage Page, Texture2D Texture)> textures = [];

    /// <summary>Id of a page's texture on the graphics device.</summary>
    internal uint this[int page] => textures[page].Texture.Id;

    /// <summary>Copies all changes of the atlas. Call this before the drawing of a frame begins. Copying between quads takes four times as long.</summary>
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

    /// <summary>Returns a higher texture with the same pictures. The graphics device copies them, which takes a fraction of the time of reading them back.</summary>
    static Texture2D Grow(Texture2D old, int rows)
    {
        var grown = Create(old.Width, rows, filled: old.Height);
        var source = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(source, old.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.EnableFramebuffer(source);
        Gl.CopyToTexture(grown.Id, old.Width, old.Height);
        Rlgl.DisableFramebuffer();
        Rlgl.UnloadFramebuffer(source);
        Raylib.UnloadTexture(old);
        return grown;
    }

    /// <param name="filled">Number of rows that the caller fills completely.</param>
    static Texture2D Create(int width, int rows, int filled = 0)
    {
        var step = Growth / width;
        var height = (rows + step - 1) / step * step;
        var texture = new Texture2D { Id = Rlgl.LoadTexture(null, width, height, Format, 1), Width = width, Height = height, Mipmaps = 1, Format = Format };
        Clear(texture, filled);
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
        return texture;
    }

    /// <summary>Makes a texture transparent from a row on, including the gaps between pictures, which are never copied. Works in strips to save memory.</summary>
    static void Clear(Texture2D texture, int from)
    {
        var strip = NativeMemory.AllocZeroed((nuint)(texture.Width * StripRows), PixelBytes);
        for (var y = from; y < texture.Height; y += StripRows) Rlgl.UpdateTexture(texture.Id, 0, y, texture.Width, StripRows, Format, strip);
        NativeMemory.Free(strip);
    }
}
