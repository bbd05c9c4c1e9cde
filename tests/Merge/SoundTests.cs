using System.Text.RegularExpressions;

namespace Merge.Tests;

/// <summary>Tests sounds and music of the game.</summary>
public sealed class SoundTests : IDisposable
{
    readonly MergeGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheMusicIsFastWhileTheSpeedBoostRuns()
    {
        Assert.Equal("Slow", Music());
        game.Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.speedboost").Activate();
        MergeGame.Wait(3);
        Assert.Equal("Fast", Music());
        Clock.SetNow(Clock.Now.AddDays(1));
        MergeGame.Wait(3);
        Assert.Equal("Slow", Music());
    }

    /// <summary>Checks the ids that are default values of components and those in content files.</summary>
    [Fact]
    public void EverySoundIdAndEffectIdExists()
    {
        var sounds = MonoBehaviourBase.Sounds!;
        var effects = MonoBehaviourBase.Effects!.Resources.Select(effect => effect.ID).ToHashSet();
        (string Name, int Id)[] asked = [.. NumbersInClasses(), .. NumbersInContent()];
        Assert.Contains(("ItemUnitMergeGames.soundMerge", 1), asked);
        Assert.Contains(("ItemUnitSpawn.soundAccelerate", 27), asked);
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

    /// <summary>Returns the ids of sounds and effects in content files. A sound may also be given by the path of its file.</summary>
    static IEnumerable<(string Name, int Id)> NumbersInContent() =>
        from root in new[] { "common", "merge" }
        from file in Directory.GetFiles(Path.Combine(ContentFolder.FullPath, root), "*.json", SearchOption.AllDirectories)
        from Match number in Regex.Matches(File.ReadAllText(file), """
            "(\w+)": (\d+\b|"sounds/[^"]+")
            """)
        where IsSound(number.Groups[1].Value) || IsEffect(number.Groups[1].Value)
        select ($"{Path.GetFileNameWithoutExtension(file)}.{number.Groups[1].Value}", NumberOf(number.Groups[2].Value));

    static int NumberOf(string text) =>
        int.TryParse(text, out var number) ? number : ((Sounds)MonoBehaviourBase.Sounds!).sounds.Find(sound => sound.Path == text.Trim('"'))?.ID ?? int.MaxValue;

    static bool IsSound(string name) => name.Contains("sound", StringComparison.OrdinalIgnoreCase);
    static bool IsEffect(string name) => name.Contains("effect", StringComparison.OrdinalIgnoreCase);
}
