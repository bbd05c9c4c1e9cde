namespace Vrex;

/// <summary>Turns a turret, and announces its target with <see cref="Message.Targetting"/>.</summary>
public interface IAimingSystem : ISender, ISubscriber;
