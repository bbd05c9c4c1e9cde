namespace Merge.Tests;

/// <summary>What the harbour sounds like.</summary>
public sealed class SoundTests : IDisposable
{
    readonly MergeGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheMusicIsFastAsLongAsTheSpeedBoostRuns()
    {
        Assert.Equal("Slow", Music());
        game.Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.speedboost").Activate();
        MergeGame.Wait(3);
        Assert.Equal("Fast", Music());
        Clock.SetNow(Clock.Now.AddDays(1));
        MergeGame.Wait(3);
        Assert.Equal("Slow", Music());
    }

    /// <summary>Those that a part of the game has by itself. What the content names is looked up when it is read.</summary>
    [Fact]
    public void ThereIsASoundAndAnEffectForEveryNumber()
    {
        var sounds = MonoBehaviourBase.Sounds!;
        var effects = MonoBehaviourBase.Effects!.Resources.Select(effect => effect.ID).ToHashSet();
        (string Name, int Id)[] asked = [.. NumbersInClasses()];
        Assert.Contains(("ItemUnitMergeGames.soundMerge", 1), asked);
        Assert.DoesNotContain(asked, number => IsSound(number.Name) ? sounds.GetClip(number.Id) == null : !effects.Contains(number.Id));
    }

    static string Music() => string.Join(" ", Scene.FindComponents<MusicController>().Single().settings
        .Select(setting => setting.source).Where(source => source.IsPlaying).Select(source => source.Object.Name));

    static IEnumerable<(string Name, int Id)> NumbersInClasses() =>
        from type in new[] { typeof(MonoBehaviourBase), typeof(ItemUnitMergeGames) }.SelectMany(type => type.Assembly.GetTypes())
        where type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.ContainsGenericParameters
        let part = Activator.CreateInstance(type)
        from field in type.GetFields()
        where field.FieldType == typeof(int) && (IsSound(field.Name) || IsEffect(field.Name))
        let id = (int)field.GetValue(part)!
        where id >= 0
        select ($"{type.Name}.{field.Name}", id);

    static bool IsSound(string name) => name.Contains("sound", StringComparison.OrdinalIgnoreCase);
    static bool IsEffect(string name) => name.Contains("effect", StringComparison.OrdinalIgnoreCase);
}
