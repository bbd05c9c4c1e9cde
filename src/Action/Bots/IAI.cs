namespace Vrex;

/// <summary>AI of a bot. The controller of its unit holds it and calls its methods.</summary>
public interface IAI : ISender
{
    /// <summary>Whether the bot is an opponent in its own right, such as the leader of a crowd. False for its followers and for neutral passers-by.</summary>
    bool Main { get; set; }
    bool Enabled { get; set; }
    int Team { get; }

    /// <summary>Points of a path that a game gives to the bot. The AI itself does not use them.</summary>
    List<Vector3>? Path { get; set; }

    void OnCreated();
    void OnFirstFrame();

    /// <summary>Takes the next decision. Called at the rate of an <see cref="AITicker"/>.</summary>
    void Tick();
    void OnDestroyed();
}

/// <summary>Mood of a bot, which selects the actions that the bot does.</summary>
public enum AIStatus { Calmness = 0, Interest = 1, Aggression = 2, Fear = 3, Panic = 4, Finder = 5 }

/// <summary>Kinds of actions of a bot.</summary>
public enum AIAction { None = 0, Rest = 1, Movement = 2, Patrol = 3, Attack = 4, Follow = 5, Alarm = 6, Search = 7 }
