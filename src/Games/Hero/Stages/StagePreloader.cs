namespace Vrex.HERO;

/// <summary>Keeps pieces of the world switched off until they are needed, and has their pictures painted meanwhile.</summary>
public sealed class StagePreloader
{
    readonly Transform bench = new SceneObject("Workshop") { Active = false }.Transform;
    readonly Dictionary<string, SceneObject> ready = [];

    /// <summary>Reads the piece, makes it and paints it, a little in each frame. It may be broken off anywhere.</summary>
    public IEnumerable<Wait> Prepare(string path)
    {
        foreach (var wait in Template.Preload(path)) yield return wait;
        if (ready.ContainsKey(path) || Make(path) is not { } piece) yield break;
        ready[path] = piece;
        yield return Wait.NextFrame;
        foreach (var sprite in piece.GetAllBelow<Sprite>(evenInactive: true))
            foreach (var wait in LooksOf(sprite).SelectMany(sprite.PaintAhead)) yield return wait;
    }

    /// <summary>It comes to life only where it will stand: islands and enemies remember their first place.</summary>
    public SceneObject? Place(string path, Transform? parent, Vector3 place = default)
    {
        var piece = ready.Remove(path, out var prepared) ? prepared : Make(path);
        piece?.Transform.LocalPosition = place;
        piece?.Transform.SetParent(parent, stay: false);
        return piece;
    }

    /// <summary>Every picture that it may come to show.</summary>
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
