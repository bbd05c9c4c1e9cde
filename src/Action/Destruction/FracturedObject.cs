namespace Vrex;

/// <summary>A thing of pieces that stand fast until a blast reaches them. The pieces are the driven bodies below it.</summary>
public class FracturedObject : Component, IFractured
{
    /// <summary>How far a hit on the thing itself is felt.</summary>
    const float HitRadius = 1;

    public int Id { get; set; } = -1;

    public string Name => Object.Name;

    public void Explode(Vector3 point, float force) => Explode(point, force, HitRadius, sound: true, explosionPrefabs: false, alsoFree: true, checkStructure: true);

    /// <param name="alsoFree">Whether pieces that are loose already are thrown again.</param>
    /// <param name="checkStructure">Whether what lies higher than a piece that has come loose falls too.</param>
    public void Explode(Vector3 point, float force, float radius, bool sound, bool explosionPrefabs, bool alsoFree, bool checkStructure)
    {
        var pieces = Object.GetAllBelow<Body>();
        var struck = pieces.FindAll(piece => (alsoFree || piece.Kind != BodyKind.Dynamic) && Vector3.Distance(piece.Transform.Position, point) <= radius);
        if (struck.Count == 0) return;
        var lowest = struck.Min(piece => piece.Transform.Position.Y);
        foreach (var piece in pieces.Where(piece => struck.Contains(piece) || (checkStructure && piece.Transform.Position.Y > lowest))) piece.Kind = BodyKind.Dynamic;
        foreach (var piece in struck) piece.ApplyExplosionForce(force, point, radius);
        if (sound) Get<ISoundSettings>()?.Play(EffectTarget.Destroy, point);
        if (explosionPrefabs) Get<IEffectSettings>()?.Play(EffectTarget.Destroy, point, Quaternion.Identity);
    }

    protected override void OnFirstFrame() => (ExtensionsBase.Instance(StaticType.FracturedContainer) as IFracturedContainer)?.AddFracturedObject(this);
}
