namespace Vrex;

/// <summary>Fetches packages from a server.</summary>
static class PackageDownload
{
    const string Unfinished = ".part";
    const int BufferSize = 1 << 16;

    /// <summary>Packed. What it may unpack to is checked when it opens.</summary>
    const long LargestSize = 100 << 20;

    /// <summary>A test has one that trusts its server.</summary>
    internal static HttpClient Client { get; set; } = new();

    /// <summary>The file takes its place only when it is whole and opens; otherwise nothing is left of it.</summary>
    /// <param name="progress">Hears, on another thread, which part has come, if the server says how much there is.</param>
    public static async Task Fetch(string address, string file, Action<float> progress)
    {
        if (!address.StartsWith("https://", StringComparison.OrdinalIgnoreCase)) throw new InvalidOperationException("Packages come over https only.");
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
        using var answer = await Client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead);
        await using var source = await answer.EnsureSuccessStatusCode().Content.ReadAsStreamAsync();
        await using var target = File.Create(file);
        var buffer = new byte[BufferSize];
        while (await source.ReadAsync(buffer) is > 0 and var count)
        {
            await target.WriteAsync(buffer.AsMemory(0, count));
            if (target.Position > LargestSize) throw new InvalidDataException($"It has more than {LargestSize >> 20} MB.");
            if (answer.Content.Headers.ContentLength is { } whole) progress((float)target.Position / whole);
        }
    }
}
