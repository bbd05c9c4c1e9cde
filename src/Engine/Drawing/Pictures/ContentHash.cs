using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Tells contents apart by a short name (FNV-1a). The system's secure hashes would load 5 MB of libraries for that.</summary>
sealed class ContentHash
{
    const ulong Start = 14695981039346656037, Prime = 1099511628211;

    ulong sum = Start;

    internal ContentHash Add<T>(params ReadOnlySpan<T> values) where T : unmanaged
    {
        foreach (var part in MemoryMarshal.AsBytes(values)) sum = (sum ^ part) * Prime;
        return this;
    }

    public override string ToString() => sum.ToString("X16");
}
