namespace Engine;

/// <summary>A content file says something that can't be: where, and what was expected.</summary>
public sealed class ContentException(Place place, string message) : Exception($"{place}: {message}");
