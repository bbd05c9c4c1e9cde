using Vrex.EVOLUTION;

namespace Merge.Tests;

public class EvolutionTests
{
    [Fact]
    public void TheEvolutionVariantLoadsAndSavesTheSameProgress()
    {
        using var game = new Evolution();
        game.Resource("gems").Set(77d);
        game.Return();

        Assert.IsType<ProfileEvolution>(MonoBehaviourBase.Profile);
        Assert.IsType<ReferencesContainerEvolution>(MonoBehaviourBase.ReferencesContainer);
        Assert.Equal(77, game.Resource("gems").AmountValue);
        Assert.NotEmpty(game.Player.GetDatas<DataSlots>(ReferenceType.Slots)!.Items);
        Assert.Empty(game.Errors);
    }

    sealed class Evolution : RunningGame
    {
        public Evolution() : base("merge") => Start(Play.Begin);

        protected override (string Path, string Text)[] Files => [Renamed("Profile"), Renamed("ReferencesContainer")];

        protected override void Open() => OpenWithoutScreen();

        static (string, string) Renamed(string service)
        {
            var path = $"SystemInstantiator/{service}.json";
            return (path, File.ReadAllText(Path.Combine(ContentFolder.FullPath, "merge", path)).Replace($"{service}MergeGames", $"{service}Evolution"));
        }
    }
}
