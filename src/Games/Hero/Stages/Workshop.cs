namespace Vrex.HERO;

/// <summary>Keeps pieces of the world switched off until they are needed, and has their pictures painted meanwhile.</summary>
public sealed class Workshop
{
    readonly Transform bench = new SceneObject("Workshop") { Active = false }.Transform;
    readonly Dictionary<string, SceneObject> ready = [];

    public void Prepare(string path)
    {
        if (ready.ContainsKey(path) || Make(path) is not { } piece) return;
        ready[path] = piece;
        foreach (var sprite in piece.GetAllBelow<Sprite>(evenInactive: true))
        {
            sprite.PaintAhead(sprite.Picture);
            foreach (var picture in sprite.Get<IslandSpriteRandomiser>()?.Sprites ?? sprite.Get<Cloud>()?.Sprites ?? []) sprite.PaintAhead(picture);
        }
    }

    /// <summary>It comes to life only where it will stand: islands and enemies remember their first place.</summary>
    public SceneObject? Place(string path, Transform? parent, Vector3 place = default)
    {
        var piece = ready.Remove(path, out var prepared) ? prepared : Make(path);
        piece?.Transform.LocalPosition = place;
        piece?.Transform.SetParent(parent, stay: false);
        return piece;
    }

    SceneObject? Make(string path)
    {
        var piece = Resources.Load<Template>(path)?.Create(bench);
        if (piece == null) Log.Error($"There is no template \"{path}\"");
        return piece;
    }
}
