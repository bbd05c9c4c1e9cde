namespace Vrex;

/// <summary>A prop that breaks and can be restored.</summary>
public interface ICrashable : ISender
{
    /// <summary>Unique within its level; -1 is none.</summary>
    int Id { get; set; }
    string Name { get; }

    /// <summary>What it bears when it is whole, not what is left.</summary>
    float HP { get; }

    bool GetDamage(int performerId, float damage, Vector3 point);
    void Death();
    void Restore();
}

/// <summary>What announces <see cref="Message.Destroy"/>.</summary>
public enum DestroyType { None = 0, CrashableObject = 1, HPSystem = 2, Animator = 3 }

/// <summary>A prop's companion that lets it fall to pieces.</summary>
public interface IShatter
{
    void Shatter(Vector3 point);
}

/// <summary>A prop's companion that shows damage.</summary>
public interface IDestructible
{
    void ApplyDamage(int damage);
}

/// <summary>Breaks objects apart.</summary>
public interface IExploder : IStatic
{
    void ExplodeObjects(params SceneObject[] objects);
}
