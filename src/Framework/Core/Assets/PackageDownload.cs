namespace Vrex;

/// <summary>Fetches packages from a server.</summary>
static class PackageDownload
{
    const string Unfinished = ".part";

    static readonly HttpClient client = new();

    /// <summary>The file takes its place only when it is whole and opens; otherwise nothing is left of it.</summary>
    public static async Task Fetch(string address, string file)
    {
        var part = file + Unfinished;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        try
        {
            await using (var target = File.Create(part))
            await using (var source = await client.GetStreamAsync(address))
                await source.CopyToAsync(target);
            new PackageRoot(part).Dispose();
            File.Move(part, file, overwrite: true);
        }
        finally { File.Delete(part); }
    }
}
