namespace Vrex;

/// <summary>How far the player is in a tutorial.</summary>
public class DataTutorial : Data
{
    public DataTutorial(string id, IReference reference) : base(id, reference) { }

    public DataTutorial(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public long Step { get; private set; }

    /// <summary>Where the player goes on after a restart.</summary>
    [Saved("step", Min = 0)] public long StepToSave { get; private set; }

    /// <summary>How often this step's message has been heard.</summary>
    public long Amount { get; private set; }

    /// <summary>The count belongs to the step where it was made: going on at another one begins with none.</summary>
    [Saved("amount")] long AmountToSave { get => StepToSave == Step ? Amount : 0; set => Amount = value; }

    public override ReferenceTutorial? Reference => base.Reference as ReferenceTutorial;

    public ReferenceTutorialStep? CurrentStep => StepAt(Step);
    public ReferenceTutorialStep? PreviousStep => StepAt(Step - 1);
    public ReferenceTutorialStep? NextStep => StepAt(Step + 1);
    public bool IsCompleted => Step >= Count;

    /// <summary>Counts one message towards the current step.</summary>
    public void IncrementAmount()
    {
        if (CurrentStep is not { } step) return;
        Amount++;
        if (Amount < step.count) Send();
        else IncrementStep();
    }

    /// <summary>Ends the current step.</summary>
    public void IncrementStep()
    {
        if (CurrentStep is not { } step) return;
        SendToUI(Message.TutorialStepComplete, Step);
        GoTo(Step + 1, step.ResumeStep);
        Log.Info($"--- Next tutorial step {Step}");
        if (IsCompleted) SendToUI(Message.TutorialCompleted);
    }

    /// <summary>Goes back one step, if there is one.</summary>
    public void DecrementStep()
    {
        if (PreviousStep is { } step) GoTo(Step - 1, step.stepToSave == -1 ? step.Level : step.stepToSave);
    }

    /// <summary>Ends the whole tutorial without a word, for good.</summary>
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
