namespace Gallery;

/// <summary>Crowd of one colour that runs on the spot around its leader.</summary>
public sealed class RunningCrowd : Component
{
    /// <summary>Angle between two neighbours in radians. Like the seeds of a sunflower, all have the same space.</summary>
    const float GoldenAngle = 2.39996f, Spacing = 0.37f;

    const float LeaderSize = 1.5f, StrideSpeed = 9, Swing = 0.8f, Scatter = 28;

    public int count;
    public Material material = Material.Default;
    public Template? person;
    public Mesh? crown;

    readonly List<MeshView> views = [];

    public Transform Leader => views[0].Transform;

    protected override void OnCreated()
    {
        for (var i = 0; i < count; i++) Place(person!.Create(Transform), i);
        Leader.LocalScale = new(LeaderSize);
        Dress(new SceneObject("Crown", Leader).Add<MeshView>(view => (view.Mesh, view.Shadow) = (crown, Shadow.None)), views[0].Phase);
    }

    protected override void OnFrame()
    {
        foreach (var view in views) view.Phase += StrideSpeed * Clock.Delta;
    }

    void Place(SceneObject runner, int index)
    {
        var (sin, cos) = MathF.SinCos(index * GoldenAngle);
        runner.Transform.LocalPosition = new Vector3(cos, 0, sin) * Spacing * MathF.Sqrt(index == 0 ? 0 : index + 1);
        runner.Transform.LocalAngles = new(0, (GameRandom.Generator.NextSingle() - 0.5f) * Scatter, 0);
        Dress(runner.GetBelow<MeshView>()!, GameRandom.Generator.NextSingle() * MathF.Tau);
    }

    void Dress(MeshView view, float phase)
    {
        view.Material = material;
        view.Phase = phase;
        view.Swing = Swing;
        views.Add(view);
    }
}
