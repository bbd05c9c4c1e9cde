using System.Runtime.CompilerServices;

namespace Merge.Tests;

/// <summary>Content files name classes of the game, which are found only once its assembly has been loaded.</summary>
static class GameClasses
{
    [ModuleInitializer]
    internal static void Load() => RuntimeHelpers.RunClassConstructor(typeof(ProfileMergeGames).TypeHandle);
}
