namespace Vrex;

/// <summary>Clothing made of rigid pieces. Each mesh below it is attached to a bone of the wearer, and is shown and hidden with the garment.</summary>
public class Garment : Component
{
    /// <summary>Name of the object that contains all bones of a character.</summary>
    public const string Skeleton = "Root";

    /// <summary>Names of the bones, one for each piece, in the same order.</summary>
    public string[] bones = [];

    /// <summary>Object below which the bones are looked for. By default the skeleton of the nearest animator above the garment.</summary>
    public Transform? rootBone;

    /// <summary>Meshes of the garment.</summary>
    public List<MeshView> Pieces => field ??= Object.GetAllBelow<MeshView>(evenInactive: true);

    /// <summary>Replaces the meshes and materials with copies of another garment's. Null only removes them.</summary>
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

    /// <summary>Attaches each piece to its bone. A piece whose bone is missing stays where it is.</summary>
    void AttachPieces()
    {
        rootBone ??= FindSkeleton();
        foreach (var (piece, name) in Pieces.Zip(bones))
            if (rootBone?.FindRecursively(name) is { } bone && piece.Transform.Parent != bone) piece.Transform.SetParent(bone, stay: false);
        foreach (var piece in Pieces) piece.Object.Active = true;
    }

    void DestroyPieces()
    {
        foreach (var piece in Pieces) piece.Object.Destroy();
        Pieces.Clear();
    }

    Transform? FindSkeleton() => Object.GetAbove<Animator>()?.Transform.FindRecursively(Skeleton);
}
