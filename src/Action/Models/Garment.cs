namespace Vrex;

/// <summary>Something worn, in rigid pieces: each mesh below it goes to a joint of its wearer, and is shown and hidden with it.</summary>
public class Garment : Component
{
    /// <summary>The object that all joints of a figure are below.</summary>
    public const string Skeleton = "Root";

    /// <summary>The names of the joints, one for each piece in turn.</summary>
    public string[] bones = [];

    /// <summary>Where the joints are looked for: in the nearest skeleton, unless told.</summary>
    public Transform? rootBone;

    public List<MeshView> Pieces => field ??= Object.GetAllBelow<MeshView>(evenInactive: true);

    /// <summary>Takes the other's meshes and coats in place of its own; without another it is bare.</summary>
    public void CopyFrom(Garment? other)
    {
        DestroyPieces();
        bones = other?.bones ?? [];
        foreach (var model in other?.Pieces ?? [])
        {
            var piece = new SceneObject(model.Object.Name, Transform) { Tag = model.Object.Tag, Layer = Object.Layer };
            (piece.Transform.LocalPosition, piece.Transform.LocalRotation) = (model.Transform.LocalPosition, model.Transform.LocalRotation);
            Pieces.Add(piece.Add<MeshView>(view =>
            {
                view.Mesh = model.Mesh;
                view.Material = model.Material;
                view.Shadow = model.Shadow;
            }));
        }
        if (IsOn) AttachPieces();
    }

    protected override void OnEnabled() => AttachPieces();

    protected override void OnDisabled()
    {
        foreach (var piece in Pieces) piece.Object.Active = false;
    }

    protected override void OnDestroyed() => DestroyPieces();

    /// <summary>A piece whose joint is missing stays where it is.</summary>
    void AttachPieces()
    {
        rootBone ??= FindSkeleton();
        foreach (var (piece, name) in Pieces.Zip(bones))
            if (rootBone?.FindRecursively(name) is { } joint && piece.Transform.Parent != joint) piece.Transform.SetParent(joint, stay: false);
        foreach (var piece in Pieces) piece.Object.Active = true;
    }

    void DestroyPieces()
    {
        foreach (var piece in Pieces) piece.Object.Destroy();
        Pieces.Clear();
    }

    Transform? FindSkeleton() => Object.GetAbove<Animator>()?.Transform.FindRecursively(Skeleton);
}
