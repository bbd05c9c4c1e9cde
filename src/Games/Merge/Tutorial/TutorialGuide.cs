namespace Vrex;

/// <summary>Speaking guide of the tutorial. Shows a text letter by letter, with a moving mouth and a voice.</summary>
public class TutorialGuide : UIBase
{
    const float LettersInSecond = 50;
    const int LettersOfOneSound = 5;

    public Image face = null!;

    /// <summary>Pictures for the mouth's movement. The first one is the closed mouth.</summary>
    public Picture[] faces = [];

    /// <summary>Id of the voice's sound.</summary>
    public int voice = -1;

    Routine? speech;
    Action? finish;

    /// <summary>Starts to speak a text on a label.</summary>
    public void Say(Label label, string text)
    {
        finish = () =>
        {
            label.Text = text;
            face.Picture = faces[0];
        };
        speech = StartRoutine(Speak(label, text));
    }

    /// <summary>Completes the current text at once.</summary>
    /// <returns>Whether the guide was still speaking.</returns>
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
            // The rest of the text is transparent but takes its space, so that no word jumps to the next line.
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
