namespace Vrex;

/// <summary>Knows the things that can be broken.</summary>
public interface ICrashableContainer : IStatic;
