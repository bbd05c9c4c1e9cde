using Framework.Tests.Model.Progression.Small;
using Vrex;

namespace Framework.Tests.Model.Progression;

public sealed class TutorialsTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>The steps need 1, 2, 3 and 3 messages. A player who leaves during the third or fourth continues with an earlier one.</summary>
    [Theory]
    [InlineData(0, 0, 0, 0, 0)]
    [InlineData(1, 1, 0, 1, 0)]
    [InlineData(2, 1, 1, 1, 1)]
    [InlineData(6, 3, 0, 1, 0)]
    [InlineData(7, 3, 1, 1, 0)]
    [InlineData(9, 4, 0, 4, 0)]
    [InlineData(12, 4, 0, 4, 0)]
    public void ATutorialAdvancesWithMessagesAndARestartContinuesAtTheSavedStep(int messages, long step, long amount, long stepLater, long amountLater)
    {
        for (var i = 0; i < messages; i++) game.Tutorial.IncrementAmount();
        Assert.Equal((step, amount, step == 4), (game.Tutorial.Step, game.Tutorial.Amount, game.Tutorial.IsCompleted));
        Assert.Equal(Enumerable.Range(0, (int)step).Select(done => (object)(long)done), game.Heard.Where(heard => heard.Message == Message.TutorialStepComplete).Select(heard => heard.Parameters[0]));
        Assert.Equal(step == 4 ? 1 : 0, game.Heard.Count(heard => heard.Message == Message.TutorialCompleted));

        game.Return();
        Assert.Equal((stepLater, amountLater), (game.Tutorial.Step, game.Tutorial.Amount));
    }

    [Fact]
    public void ATutorialCannotGoBackBeforeItsFirstStep()
    {
        game.Tutorial.IncrementStep();
        game.Tutorial.IncrementAmount();
        game.Tutorial.DecrementStep();
        game.Tutorial.DecrementStep();
        Assert.Equal((0, 0, 0), (game.Tutorial.Step, game.Tutorial.StepToSave, game.Tutorial.Amount));
    }

    [Theory]
    [InlineData(0, "0.0.1", 0)]
    [InlineData(2, "0.0.1", 4)]
    [InlineData(2, null, 2)]
    public void AnUpdateCompletesAStartedTutorial(int steps, string? savedBy, long step)
    {
        for (var i = 0; i < steps; i++) game.Tutorial.IncrementStep();
        var saved = ExtensionsBase.GetDatas<DataTutorials>(ReferenceType.Tutorials)!.Serialize();
        saved["tutorialV"] = savedBy ?? saved["tutorialV"];
        var loaded = new DataTutorials();
        loaded.Load(saved);
        Assert.Equal(step, loaded.CurrentTutorial!.Step);

        var loadedAgain = new DataTutorials();
        loadedAgain.Load(loaded.Serialize());
        Assert.Equal(step, loadedAgain.CurrentTutorial!.Step);
    }

    [Fact]
    public void TutorialStepsAreReadBackFromTheirDictionaryInOrder()
    {
        var copy = new ReferenceTutorial();
        copy.Deserealize(game.Tutorial.Reference!.Serialize());
        Assert.Equal([(0, 1, -1), (1, 2, -1), (2, 3, 1), (3, 3, -1)], copy.steps.items.Select(step => (step.Level, step.count, step.stepToSave)));
    }
}
