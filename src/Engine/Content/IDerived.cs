namespace Engine;

/// <summary>A record that works out fields which its file leaves out.</summary>
public interface IDerived
{
    /// <summary>Comes once all fields of the file have been read.</summary>
    void Derive();
}
