namespace Vrex;

/// <summary>The brain of a bot. Its unit's controller holds it and calls its steps.</summary>
public interface IAI : ISender
{
    /// <summary>It acts by itself, and follows nobody.</summary>
    bool Main { get; set; }
    bool Enabled { get; set; }
    int Team { get; }
    List<Vector3>? Path { get; set; }

    void OnCreated();
    void OnFirstFrame();

    /// <summary>Comes at the pace of a <see cref="AITicker"/>.</summary>
    void Tick();
    void OnDestroyed();
}

/// <summary>The moods of a bot.</summary>
public enum AIStatus { Calmness = 0, Interest = 1, Aggression = 2, Fear = 3, Panic = 4, Finder = 5 }

/// <summary>The kinds of things that a bot does.</summary>
public enum AIAction { None = 0, Rest = 1, Movement = 2, Patrol = 3, Attack = 4, Follow = 5, Alarm = 6, Search = 7 }
