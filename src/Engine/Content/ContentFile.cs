namespace Engine;

/// <summary>A file in a content folder or package. Loaders read resources from it.</summary>
public sealed record ContentFile(IContentRoot Root, string File)
{
    /// <summary>Path without the extension, by which the resource is loaded.</summary>
    public string Path => System.IO.Path.ChangeExtension(File, null);
    public string Extension => System.IO.Path.GetExtension(File);

    public Stream Open() => Root.Open(File);

    public byte[] ReadBytes()
    {
        using var stream = Open();
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    public string ReadText()
    {
        using var reader = new StreamReader(Open());
        return reader.ReadToEnd();
    }

    public override string ToString() => Root.Describe(File);
}
