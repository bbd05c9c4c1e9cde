namespace Vrex;

/// <summary>What the arms do in first person.</summary>
public enum HandsAnimationType { None = -1, Reload = 0, ReloadShell = 1, Fire = 2, Take = 3, Idle = 4, ReloadEmpty = 5 }

/// <summary>Marks a part of the arms that wants to hear the weapon.</summary>
public interface IAnimatorSubscriber : ISubscriber;

/// <summary>Marks a part of the arms that has something to tell.</summary>
public interface IAnimatorSender : ISender;

public interface IAnimatorProcessor : IAnimatorSubscriber, IAnimatorSender;
