using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Short hash that identifies contents (FNV-1a). Not secure; .NET's secure hashes would load 5 MB of libraries.</summary>
sealed class ContentHash
{
    const ulong Start = 14695981039346656037, Prime = 1099511628211;

    ulong sum = Start;

    /// <summary>Adds values to the hash. Returns the same object, so that calls can be chained.</summary>
    internal ContentHash Add<T>(params ReadOnlySpan<T> values) where T : unmanaged
    {
        foreach (var part in MemoryMarshal.AsBytes(values)) sum = (sum ^ part) * Prime;
        return this;
    }

    public override string ToString() => sum.ToString("X16");
}
