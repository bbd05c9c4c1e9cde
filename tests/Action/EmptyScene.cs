using Gallery;

namespace Action.Tests;

/// <summary>Base of tests that run in an empty scene with the common content. Each test adds the objects that it needs.</summary>
public abstract class EmptyScene : IDisposable
{
    protected readonly Play play;

    /// <summary>Receiver that a test can subscribe to a sender.</summary>
    protected readonly Receiver heard = new();

    protected EmptyScene(params (string Path, string Text)[] files)
    {
        play = new(files);
        GalleryScenes.Mount();
    }

    /// <summary>Frame rates at which tests are repeated.</summary>
    public static TheoryData<int> Rates => [30, 60, 144];

    public void Dispose()
    {
        play.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Creates an object with this component.</summary>
    /// <param name="prepare">Sets the component's fields before it starts.</param>
    protected static T Add<T>(Action<T>? prepare = null, Vector3 at = default) where T : Component, new()
    {
        var thing = new SceneObject(typeof(T).Name);
        thing.Transform.Position = at;
        return thing.Add(prepare);
    }

    protected static SceneObject Create(string template) => Resources.Load<Template>(template)!.Create();

    /// <summary>Returns the parameters of <see cref="Message.Axis"/> for this direction of movement.</summary>
    protected static object?[] Axes(float x, float z) => [new Dictionary<int, float> { [0] = x, [1] = z }];

    /// <summary>Returns the parameters of all messages of one kind that <see cref="heard"/> has received.</summary>
    protected IEnumerable<object?[]> Heard(Message message) => heard.Heard.Where(one => one.Message == message).Select(one => one.Parameters);
}

/// <summary>Compares vectors with a tolerance.</summary>
static class Near
{
    public static void Equal(Vector3 expected, Vector3 actual, float within = 0.01f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} is not within {within} of {expected}");
}
