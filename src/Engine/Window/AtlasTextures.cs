using Raylib_cs;

namespace Engine;

/// <summary>The atlas pages as the graphics device knows them.</summary>
sealed unsafe class AtlasTextures
{
    readonly List<uint> textures = [];

    internal uint this[int page] => textures[page];

    /// <summary>Copies what has changed. All of it goes before the first quad: in between it would cost four times as much.</summary>
    internal void Update()
    {
        for (var i = 0; i < Atlas.Pages.Count; i++)
        {
            if (i == textures.Count) textures.Add(Create());
            if (Atlas.Pages[i].TakeChanges() is var (from, to)) Copy(Atlas.Pages[i], textures[i], from, to);
        }
    }

    static void Copy(AtlasPage page, uint texture, int from, int to) =>
        Rlgl.UpdateTexture(texture, 0, from, Atlas.PageSize, to - from, PixelFormat.UncompressedR8G8B8A8, (void*)page.Pixels.GetAddress(0, from));

    static uint Create()
    {
        var texture = new Texture2D
        {
            Id = Rlgl.LoadTexture(null, Atlas.PageSize, Atlas.PageSize, PixelFormat.UncompressedR8G8B8A8, 1),
            Width = Atlas.PageSize, Height = Atlas.PageSize, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
        };
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
        return texture.Id;
    }
}
