using Gallery;

namespace Action.Tests;

/// <summary>A running game with the common content and nothing in it, for tests that put their own few things there.</summary>
public abstract class EmptyFloor : IDisposable
{
    protected readonly Play play;
    protected readonly Receiver heard = new();

    protected EmptyFloor(params (string Path, string Text)[] files)
    {
        play = new(files);
        GalleryScenes.Mount();
    }

    public static TheoryData<int> Rates => [30, 60, 144];

    public void Dispose()
    {
        play.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static T Add<T>(Action<T>? prepare = null, Vector3 at = default) where T : Component, new()
    {
        var thing = new SceneObject(typeof(T).Name);
        thing.Transform.Position = at;
        return thing.Add(prepare);
    }

    protected static SceneObject Create(string template) => Resources.Load<Template>(template)!.Create();

    protected static object?[] Axes(float x, float z) => [new Dictionary<int, float> { [0] = x, [1] = z }];

    protected IEnumerable<object?[]> Heard(Message message) => heard.Heard.Where(one => one.Message == message).Select(one => one.Parameters);
}

static class Near
{
    public static void Equal(Vector3 expected, Vector3 actual, float within = 0.01f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} is not within {within} of {expected}");
}
