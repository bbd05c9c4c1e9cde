namespace Vrex;

public partial class PanelTutorial
{
    const float RestBeforeDrag = 0.4f, DragTime = 1.1f;
    const float PulseTime = 0.5f, PulseSize = 1.2f;

    /// <summary>The speech of this step belongs to the second guide.</summary>
    const int StepOfSecondGuide = 25;

    /// <summary>The frame round what is meant, and the hand that shows what to do with it.</summary>
    public Transform image = null!, hand = null!;

    /// <summary>How far the frame stands off.</summary>
    public float margin = 12;

    public SceneObject characterPanel = null!;
    public Label text = null!;
    public Button buttonChar = null!;
    public Speaker character1 = null!, character2 = null!;
    public int effectTutorialAttention = 1;

    Lead? lead;
    float time;
    double speechBegin;

    protected override void OnFrame()
    {
        if (shownStep is not { hiddenStep: false } step || step != dataTutorial?.CurrentStep) return;
        if (step.character) Speak(step);
        else Point(FindLead(step) is not { } found ? null : IsSeen(found.From) ? found : CloseWindow());
        if (lead is not { } shown) return;
        idle = 0;
        Frame(shown.From, step.scale);
        if (hand.Object.Active) MoveHand(shown);
    }

    static bool IsSeen(Transform thing) => thing.Object.ActiveInScene && IsPageOn(thing);

    /// <summary>What belongs to no window is there on every page.</summary>
    static bool IsPageOn(Transform thing) =>
        thing.Object.GetAbove<Window>() is not { } window || UI is { } hub && window.pages.Contains(hub.CurrentPage);

    void Speak(ReferenceTutorialStep step)
    {
        var isHeard = FindItem(step) is { } place && IsSeen(place);
        if (characterPanel.Active == isHeard) return;
        characterPanel.Active = isHeard;
        if (!isHeard) return;
        speechBegin = Clock.Time;
        var second = step.order == StepOfSecondGuide;
        (character1.Object.Active, character2.Object.Active) = (!second, second);
        (second ? character2 : character1).Say(text, step.Id.Translate());
    }

    void Point(Lead? found)
    {
        if (found == lead && found != null) return;
        (lead, time) = (found, 0);
        image.Object.Active = found != null;
        // What leads back to the step's own item is always pressed.
        hand.Object.Active = found != null && (found.Value.From != item || shownStep is { showHand: true, scale: > 0 });
    }

    void Frame(Transform thing, float scale)
    {
        image.Position = Middle(thing);
        image.Size = thing.Size * Flat(thing.WorldScale / Transform.WorldScale) + new Vector2(2 * margin);
        image.LocalScale = new(scale);
    }

    /// <summary>Drags again and again, or presses.</summary>
    void MoveHand(Lead shown)
    {
        time += Clock.Delta;
        var round = shown.To == null ? 2 * PulseTime : RestBeforeDrag + DragTime;
        if (time >= round)
        {
            time -= round;
            Effects?.Play(effectTutorialAttention, hand.Position, Quaternion.Identity);
        }
        var way = shown.To == null ? 0 : Math.Clamp((time - RestBeforeDrag) / DragTime, 0, 1);
        hand.Position = Vector3.Lerp(Middle(shown.From), Middle(shown.To ?? shown.From), way);
        var pulse = shown.To == null ? 1 - Math.Abs(time / PulseTime - 1) : 0;
        hand.LocalScale = new(float.Lerp(1, PulseSize, pulse));
    }

    static Vector3 Middle(Transform thing) => thing.PointToWorld(new(thing.Area.Center, 0));
    static Vector2 Flat(Vector3 vector) => new(vector.X, vector.Y);
}
