namespace Gallery;

/// <summary>Row of the sample shop: a name, the current state and a button.</summary>
public sealed class Offer : Component
{
    const float Pause = 0.2f;

    public Label? title, state, caption;
    public Button? button;

    /// <summary>Sets up the row. The functions are called repeatedly, so that the row is always up to date.</summary>
    /// <param name="state">Returns the text for the current state.</param>
    /// <param name="caption">Returns the text of the button.</param>
    /// <param name="isPossible">Returns whether the button can be pressed.</param>
    /// <param name="act">Called when the button is pressed.</param>
    public void Show(string name, Func<string> state, Func<string> caption, Func<bool> isPossible, Action act)
    {
        title!.Text = name;
        button!.Clicked.Add(act);
        Repeat(Pause, Refresh);

        void Refresh()
        {
            this.state!.Text = state();
            this.caption!.Text = caption();
            button.Interactable = isPossible();
        }
    }
}
