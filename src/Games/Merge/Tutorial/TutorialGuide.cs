namespace Vrex;

/// <summary>One of the guides: says a text letter by letter, with a moving mouth and a voice.</summary>
public class TutorialGuide : UIBase
{
    const float LettersInSecond = 50;
    const int LettersOfOneSound = 5;

    public Image face = null!;

    /// <summary>The mouth moves through them, and rests at the first.</summary>
    public Picture[] faces = [];
    public int voice = -1;

    Routine? speech;
    Action? finish;

    public void Say(Label label, string text)
    {
        finish = () =>
        {
            label.Text = text;
            face.Picture = faces[0];
        };
        speech = StartRoutine(Speak(label, text));
    }

    /// <summary>Says the rest at once.</summary>
    /// <returns>Whether there was any.</returns>
    public bool Finish()
    {
        if (!speech.IsAlive()) return false;
        speech.Stop();
        finish?.Invoke();
        return true;
    }

    IEnumerator<Wait> Speak(Label label, string text)
    {
        var sound = -1;
        for (var time = 0f; time * LettersInSecond < text.Length; time += Clock.Delta)
        {
            var said = (int)(time * LettersInSecond);
            // The rest keeps its place, so that no word jumps to the next line when it is half said.
            label.Text = $"{text[..said]}<color=#00000000>{text[said..]}</color>";
            if (said / LettersOfOneSound > sound)
            {
                sound = said / LettersOfOneSound;
                face.Picture = faces[(sound + 1) % faces.Length];
                Sounds?.Play(voice);
            }
            yield return Wait.NextFrame;
        }
        finish?.Invoke();
    }
}
