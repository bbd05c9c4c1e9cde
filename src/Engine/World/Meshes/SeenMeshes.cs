using System.Numerics;

namespace Engine;

/// <summary>All meshes that a camera shows in a frame, sorted into drawing passes.</summary>
sealed class SeenMeshes
{
    /// <summary>Factor on a mesh's radius while its limbs swing.</summary>
    const float SwingReach = 1.3f;

    /// <summary>
    /// Radius on the screen, in pixels, from which a mesh has its details, and below which it loses them again. If both were equal,
    /// the shape of a mesh would flicker while it hops or pulses.
    /// </summary>
    const float FineFrom = 22, CoarseBelow = 17.6f;

    /// <summary>Size of a blob shadow relative to its mesh, and its height above the floor in metres.</summary>
    const float BlobSpread = 1.6f, BlobLift = 0.03f;

    /// <summary>Opacity of a blob shadow on its own, and beside a real shadow.</summary>
    const float BlobAlone = 0.42f, BlobBeside = 0.26f;

    /// <summary>Opacity up to which nobody notices a mesh.</summary>
    const float LeastOpacity = 0.01f;

    static readonly Mesh blob = MakeBlob();

    ViewFrustum viewFrustum;
    bool isRich;

    /// <summary>Offset of a blob shadow away from the sun, for each metre of its mesh's height. Zero if there are real shadows.</summary>
    Vector3 blobLean;

    internal MeshList Opaque { get; } = new();

    /// <summary>Transparent meshes whose material is <see cref="Material.Joined"/>.</summary>
    internal MeshList Joined { get; } = new();
    internal MeshList Transparent { get; } = new();
    internal MeshList BlobShadows { get; } = new();

    /// <summary>Opaque meshes that are transparent while they hide what the camera keeps in sight.</summary>
    internal MeshList GivingWay { get; } = new();

    /// <summary>Meshes that cast shadows, also those outside the camera's view.</summary>
    internal MeshList ShadowCasters { get; } = new();

    /// <summary>
    /// Part of the world for which shadows are drawn, as seen from the sun. Null if this camera shows no shadows; only
    /// <see cref="Camera.Main"/> does.
    /// </summary>
    internal ViewFrustum? ShadowFrustum { get; private set; }

    /// <summary>Sky at the time when the meshes were collected. A scene can end before they are drawn.</summary>
    internal Sky Sky { get; private set; } = Sky.Current;

    /// <summary>What the camera keeps in sight, or null.</summary>
    internal LineOfSight? LineOfSight { get; private set; }

    /// <summary>Position of the camera in the world.</summary>
    internal Vector3 Eye => viewFrustum.Eye;

    /// <summary>Clears the lists for a new frame, and determines the sky and the view for shadows.</summary>
    internal void Begin(ViewFrustum from, LineOfSight? lineOfSight, bool hasShadows)
    {
        viewFrustum = from;
        LineOfSight = lineOfSight;
        isRich = Display.HasPixelLighting;
        Sky = Sky.Current;
        blobLean = isRich ? Vector3.Zero : Sky.SunDirection / 2;
        ShadowFrustum = hasShadows && Sky.ShadowRange > 0 ? ShadowCamera.Fit(from, Sky) : null;
        foreach (var list in (ReadOnlySpan<MeshList>)[Opaque, GivingWay, Joined, Transparent, BlobShadows, ShadowCasters]) list.Clear();
    }

    /// <summary>Adds a mesh without a component of its own, such as a particle.</summary>
    internal void Add(Mesh mesh, in Matrix4x4 placed, Color color) => Add(new(mesh), placed, new(placed, default, color), Material.Default, color.A, Shadow.None);

    /// <summary>Adds the mesh of a view.</summary>
    /// <param name="presence">Factor on the opacity of a mesh that gives way, 0 to 1.</param>
    /// <returns>Whether the mesh is in view.</returns>
    internal bool Add(MeshView view, Mesh mesh, in Matrix4x4 placed, float presence)
    {
        var material = view.Material;
        var instance = new MeshInstance(placed, new(view.Phase, view.Swing), material.Color.Fade(presence));
        return Add(new(mesh, Picture: material.Picture, Tile: material.Tile), placed, instance, material, material.Color.A, view.Shadow, presence, view);
    }

    /// <summary>Adds a blob shadow as long and wide as the mesh. The shadow stays level when the mesh leans.</summary>
    internal void AddBlob(Mesh mesh, in Matrix4x4 placed, float floor, float opacity)
    {
        var size = (mesh.Max - mesh.Min) * BlobSpread;
        var right = placed.X.AsVector3() with { Y = 0 };
        var ahead = Vector3.Cross(right, Vector3.UnitY) * (placed.Z.Length() / placed.X.Length());
        var middle = Vector3.Transform(mesh.Centre, placed);
        var centre = (middle + blobLean * (middle.Y - floor)) with { Y = floor + BlobLift };
        BlobShadows.Add(new(blob), new(right * size.X, Vector3.UnitY, ahead * size.Z, centre, default, Color.Ink.Fade(opacity * (isRich ? BlobBeside : BlobAlone)).Bytes), rank: 0);
    }

    bool Add(MeshBatchKey kind, in Matrix4x4 placed, in MeshInstance instance, Material material, float opacity, Shadow shadow, float presence = 1, MeshView? view = null)
    {
        var centre = Vector3.Transform(kind.Mesh.Centre, placed);
        var radius = kind.Mesh.Radius * instance.LargestScale;
        var reach = instance.LimbSwing.Y == 0 ? radius : radius * SwingReach;
        kind = kind with { IsMirrored = instance.IsMirrored };
        if (opacity >= 1 && Casts(shadow) && ShadowFrustum is { } sun && sun.Sees(centre, reach)) AddCaster(kind, instance);
        if (!viewFrustum.Sees(centre, reach)) return false;

        var depth = viewFrustum.DepthOf(centre);
        var isLarge = radius * Display.Size.Y / 2 >= (view?.HasDetails == true ? CoarseBelow : FineFrom) * viewFrustum.HalfSizeAt(depth).Y;
        view?.HasDetails = isLarge;
        if (!isRich && !isLarge) kind = kind with { Mesh = kind.Mesh.LowDetail };
        var farness = (long)(Math.Clamp(depth / viewFrustum.Far, 0, 1) * ushort.MaxValue);
        if (presence < 1)
        {
            // From inside a mesh, one would see only what sticks out inwards. So it fades away completely.
            var least = LineOfSight?.Opacity ?? 0;
            var shown = IsAroundEye(kind.Mesh, placed) ? (presence - least) / (1 - least) : presence;
            if (shown > LeastOpacity) GivingWay.Add(kind, instance with { Color = material.Color.Fade(shown).Bytes }, ushort.MaxValue - farness);
        }
        else if (opacity >= 1) Opaque.Add(kind, instance, Rank(kind) | (kind.Picture == null ? farness : (ushort)kind.Picture.GetHashCode()));
        else if (opacity > 0 && material.Joined) Joined.Add(kind, instance, Rank(kind));
        else if (opacity > 0) Transparent.Add(kind, instance, ushort.MaxValue - farness);
        return true;
    }

    /// <summary>Whether the camera is within the bounding box of a mesh.</summary>
    bool IsAroundEye(Mesh mesh, in Matrix4x4 placed) =>
        Matrix4x4.Invert(placed, out var toMesh) && Vector3.Transform(viewFrustum.Eye, toMesh) is var eye && Vector3.Clamp(eye, mesh.Min, mesh.Max) == eye;

    bool Casts(Shadow shadow) => shadow == Shadow.Cast || (shadow == Shadow.Blob && isRich);

    void AddCaster(MeshBatchKey kind, in MeshInstance instance)
    {
        if (kind.Mesh.SolidIndexCount > 0) ShadowCasters.Add(new(kind.Mesh, kind.IsMirrored), instance with { Color = 0 }, Rank(kind));
    }

    /// <summary>
    /// Returns the drawing order: small meshes first and the ground last, so that hidden parts are not drawn. The
    /// lowest 16 bits stay free for the depth.
    /// </summary>
    static long Rank(MeshBatchKey kind) =>
        (long)(BitConverter.SingleToInt32Bits(kind.Mesh.Radius) >> 23) << 33 | (long)(ushort)kind.Mesh.Id << 17 | (kind.IsMirrored ? 1L << 16 : 0);

    static Mesh MakeBlob()
    {
        var builder = new MeshBuilder();
        builder.Add(MeshShape.Flat(1, 1), Vector3.Zero, new(Color.White));
        return builder.Build();
    }
}
