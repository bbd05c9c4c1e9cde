namespace Testing;

/// <summary>An empty folder of one test, gone after it.</summary>
public sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("vrex").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
