namespace Vrex;

/// <summary>A change to the settings of a unit or a weapon.</summary>
public interface IImpact
{
    /// <param name="parameters">The settings to change, and the component that runs what takes time.</param>
    void Begin(params object?[] parameters);
    void Apply();
    void End();
}

/// <summary>For good, again and again, or for a while.</summary>
public enum ImpactType { None = 0, Permanent = 1, Periodic = 2, Timer = 3 }
