namespace Vrex;

/// <summary>Plays the next event as it is.</summary>
public class SoundEventPlay : SoundEventSimple;
