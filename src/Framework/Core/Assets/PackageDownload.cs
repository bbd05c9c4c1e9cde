namespace Vrex;

/// <summary>Fetches packages from a server.</summary>
static class PackageDownload
{
    const string Unfinished = ".part";
    const int BufferSize = 1 << 16;

    static readonly HttpClient client = new();

    /// <summary>The file takes its place only when it is whole and opens; otherwise nothing is left of it.</summary>
    /// <param name="progress">Hears, on another thread, which part has come, if the server says how much there is.</param>
    public static async Task Fetch(string address, string file, Action<float> progress)
    {
        var part = file + Unfinished;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        try
        {
            await Copy(address, part, progress);
            new PackageRoot(part).Dispose();
            File.Move(part, file, overwrite: true);
        }
        finally { File.Delete(part); }
    }

    static async Task Copy(string address, string file, Action<float> progress)
    {
        using var answer = await client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead);
        await using var source = await answer.EnsureSuccessStatusCode().Content.ReadAsStreamAsync();
        await using var target = File.Create(file);
        var buffer = new byte[BufferSize];
        while (await source.ReadAsync(buffer) is > 0 and var count)
        {
            await target.WriteAsync(buffer.AsMemory(0, count));
            if (answer.Content.Headers.ContentLength is { } whole) progress((float)target.Position / whole);
        }
    }
}
