namespace Vrex.HERO;

/// <summary>Creates parts of the world before they are needed, spread over many frames. They stay inactive until placed.</summary>
public sealed class StagePreloader
{
    readonly Transform bench = new SceneObject("Workshop") { Active = false }.Transform;
    readonly Dictionary<string, SceneObject> ready = [];

    /// <summary>Loads a template, creates it and prepares its pictures, a little in each frame. Can be interrupted at any time.</summary>
    public IEnumerable<Wait> Prepare(string path)
    {
        foreach (var wait in Template.Preload(path)) yield return wait;
        if (ready.ContainsKey(path) || Make(path) is not { } piece) yield break;
        ready[path] = piece;
        yield return Wait.NextFrame;
        foreach (var sprite in piece.GetAllBelow<Sprite>(evenInactive: true))
            foreach (var wait in LooksOf(sprite).SelectMany(sprite.PaintAhead)) yield return wait;
    }

    /// <summary>Places a part, prepared or not. It is activated only at its final position, because islands and enemies remember where they start.</summary>
    public SceneObject? Place(string path, Transform? parent, Vector3 place = default)
    {
        var piece = ready.Remove(path, out var prepared) ? prepared : Make(path);
        piece?.Transform.LocalPosition = place;
        piece?.Transform.SetParent(parent, stay: false);
        return piece;
    }

    /// <summary>Returns all pictures that a sprite may show later.</summary>
    static Picture?[] LooksOf(Sprite sprite)
    {
        var owner = sprite.Transform.Parent?.Object;
        if (sprite.Get<IslandSpriteRandomiser>() is { } land) return [sprite.Picture, .. land.Sprites, land.fallingView];
        if (sprite.Get<Cloud>() is { } cloud) return [sprite.Picture, .. cloud.Sprites];
        if (owner?.Get<Ally>() is { } friend && friend.allySprite == sprite) return [friend.allySkin];
        if (owner?.Get<Enemy>() is { } enemy && enemy.enemySpriteRenderer == sprite) return [sprite.Picture, enemy.deathSplashSprite, enemy.deathFlySprite];
        return [sprite.Picture];
    }

    SceneObject? Make(string path)
    {
        var piece = Resources.Load<Template>(path)?.Create(bench);
        if (piece == null) Log.Error($"There is no template \"{path}\"");
        return piece;
    }
}
