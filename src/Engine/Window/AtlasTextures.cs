using Raylib_cs;

namespace Engine;

/// <summary>The atlas pages as the graphics device knows them: only the rows in use, since a whole page takes 64 MB.</summary>
sealed unsafe class AtlasTextures
{
    /// <summary>A texture grows by that many rows at least: each time it is made anew.</summary>
    const int Growth = 256;

    readonly List<Texture2D> textures = [];

    internal uint this[int page] => textures[page].Id;

    /// <summary>Copies what has changed. All of it goes before the first quad: in between it would cost four times as much.</summary>
    internal void Update()
    {
        for (var i = 0; i < Atlas.Pages.Count; i++)
        {
            var page = Atlas.Pages[i];
            var (changes, height) = (page.TakeChanges(), (page.Height + Growth - 1) / Growth * Growth);
            if (i == textures.Count) textures.Add(Create(page, height));
            else if (textures[i].Height != height)
            {
                Raylib.UnloadTexture(textures[i]);
                textures[i] = Create(page, height);
            }
            else if (changes is var (from, to)) Copy(page, textures[i].Id, from, to);
        }
    }

    static void Copy(AtlasPage page, uint texture, int from, int to) =>
        Rlgl.UpdateTexture(texture, 0, from, Atlas.PageSize, to - from, PixelFormat.UncompressedR8G8B8A8, (void*)page.Pixels.GetAddress(0, from));

    static Texture2D Create(AtlasPage page, int height)
    {
        var texture = new Texture2D
        {
            Id = Rlgl.LoadTexture((void*)page.Pixels.GetPixels(), Atlas.PageSize, height, PixelFormat.UncompressedR8G8B8A8, 1),
            Width = Atlas.PageSize, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
        };
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
        return texture;
    }
}
