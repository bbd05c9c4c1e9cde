namespace Vrex;

/// <summary>Player's progress in one tutorial.</summary>
public class DataTutorial : Data
{
    public DataTutorial(string id, IReference reference) : base(id, reference) { }

    public DataTutorial(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Index of the current step, from 0.</summary>
    public long Step { get; private set; }

    /// <summary>Index of the step at which the player continues after a restart.</summary>
    [Saved("step", Min = 0)] public long StepToSave { get; private set; }

    /// <summary>Number of messages that have counted towards the current step.</summary>
    public long Amount { get; private set; }

    /// <summary>Saved form of <see cref="Amount"/>: 0 if the player continues at another step after a restart.</summary>
    [Saved("amount")] long AmountToSave { get => StepToSave == Step ? Amount : 0; set => Amount = value; }

    public override ReferenceTutorial? Reference => base.Reference as ReferenceTutorial;

    public ReferenceTutorialStep? CurrentStep => StepAt(Step);
    public ReferenceTutorialStep? PreviousStep => StepAt(Step - 1);
    public ReferenceTutorialStep? NextStep => StepAt(Step + 1);

    /// <summary>Whether the player has finished or skipped all steps.</summary>
    public bool IsCompleted => Step >= Count;

    /// <summary>Counts one message for the current step. Ends the step when there are enough.</summary>
    public void IncrementAmount()
    {
        if (CurrentStep is not { } step) return;
        Amount++;
        if (Amount < step.count) Send();
        else IncrementStep();
    }

    /// <summary>Ends the current step and moves on to the next one.</summary>
    public void IncrementStep()
    {
        if (CurrentStep is not { } step) return;
        SendToUI(Message.TutorialStepComplete, Step);
        GoTo(Step + 1, step.ResumeStep);
        Log.Info($"--- Next tutorial step {Step}");
        if (IsCompleted) SendToUI(Message.TutorialCompleted);
    }

    /// <summary>Returns to the previous step, if there is one.</summary>
    public void DecrementStep()
    {
        if (PreviousStep is { } step) GoTo(Step - 1, step.stepToSave == -1 ? step.Level : step.stepToSave);
    }

    /// <summary>Marks the whole tutorial as completed, without the messages that normally end a step.</summary>
    public void Complete()
    {
        if (!IsCompleted) GoTo(Count, Count);
    }

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        Step = StepToSave;
    }

    long Count => Reference?.steps.items.Count ?? 0;

    ReferenceTutorialStep? StepAt(long level) => Reference?.steps.ItemsByLevel.GetValueOrDefault(level);

    void GoTo(long step, long stepToSave)
    {
        Step = step;
        StepToSave = stepToSave;
        Amount = 0;
        Send();
    }
}
