namespace Vrex;

/// <summary>Object made of pieces that stay in place until an explosion reaches them. The pieces are the bodies below it.</summary>
public class FracturedObject : Component, IFractured
{
    /// <summary>Metres around a hit within which pieces come loose.</summary>
    const float HitRadius = 1;

    public int Id { get; set; } = -1;

    public string Name => Object.Name;

    public void Explode(Vector3 point, float force) => Explode(point, force, HitRadius, sound: true, explosionPrefabs: false, alsoFree: true, checkStructure: true);

    /// <summary>Throws the pieces within the radius away from a point.</summary>
    /// <param name="alsoFree">Whether pieces that are already loose are thrown again.</param>
    /// <param name="checkStructure">Whether pieces higher than a loose one fall, too.</param>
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
