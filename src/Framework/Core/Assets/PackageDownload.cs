namespace Vrex;

/// <summary>Downloads asset packages.</summary>
static class PackageDownload
{
    const string Unfinished = ".part";
    const int BufferSize = 1 << 16;

    /// <summary>Largest size of a download in bytes. The unpacked size is checked when the package is opened.</summary>
    const long LargestSize = 100 << 20;

    /// <summary>HTTP client for downloads. Tests replace it by one without encryption.</summary>
    internal static HttpClient Client { get; set; } = new();

    /// <summary>Downloads a package to a file. The file only appears once it is complete and valid. After an error, nothing is left.</summary>
    /// <param name="address">Address of the package, which must begin with https.</param>
    /// <param name="file">Path of the new file.</param>
    /// <param name="progress">Called from another thread with the downloaded share, 0 to 1. Not called if the server does not send the size.</param>
    public static async Task Fetch(string address, string file, Action<float> progress)
    {
        if (!address.StartsWith("https://", StringComparison.OrdinalIgnoreCase)) throw new InvalidOperationException("Packages come over https only.");
        var part = file + Unfinished;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        try
        {
            await Copy(address, part, progress);
            new PackageRoot(part).Dispose();
            FileRetry.Run(() => File.Move(part, file, overwrite: true));
        }
        finally { FileRetry.Run(() => File.Delete(part)); }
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
