namespace Vrex;

/// <summary>The services of the action kit that are in frequent use, for a <c>using static</c>.</summary>
public static class ActionServices
{
    static readonly CachedService<IAIDispacther> aiDispatcher = new(StaticType.AIDispatcher);
    static readonly CachedService<ICollidersContainer> collidersContainer = new(StaticType.CollidersContainer);
    static readonly CachedService<IColliderInfoContainer> colliderInfoContainer = new(StaticType.CollidersContainer);
    static readonly CachedService<ICrashableContainer> crashableContainer = new(StaticType.CrashableContainer);
    static readonly CachedService<IRespawnController> respawnController = new(StaticType.RespawnController);
    static readonly CachedService<INavigation> navigation = new(StaticType.Navigation);
    static readonly CachedService<IAnimationController> animationController = new(StaticType.AnimationController);

    public static IAIDispacther? AIDispacther => aiDispatcher.Value;
    public static ICollidersContainer? CollidersContainer => collidersContainer.Value;
    public static IColliderInfoContainer? ColliderInfoContainer => colliderInfoContainer.Value;
    public static ICrashableContainer? CrashableContainer => crashableContainer.Value;
    public static IRespawnController? RespawnController => respawnController.Value;
    public static INavigation? Navigation => navigation.Value;
    public static IAnimationController? AnimationController => animationController.Value;
}

/// <summary>Brings bots into the match.</summary>
public interface IAIDispacther : IStatic
{
    /// <summary>The names that bots can have.</summary>
    List<string> Nicks { get; }
}

/// <summary>Spares the animations of what is far away.</summary>
public interface IAnimationController : IStatic;

/// <summary>Finds what a collider belongs to.</summary>
public interface ICollidersContainer : IStatic;

/// <summary>Knows, beyond the owner of a collider, what else is to be said about it.</summary>
public interface IColliderInfoContainer : ICollidersContainer;

/// <summary>Knows the things that can be broken.</summary>
public interface ICrashableContainer : IStatic;

/// <summary>Finds ways around obstacles.</summary>
public interface INavigation : IStatic;

/// <summary>Knows where units come back into the match.</summary>
public interface IRespawnController : IStatic;
