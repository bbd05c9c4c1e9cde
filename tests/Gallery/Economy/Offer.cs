namespace Gallery;

/// <summary>A row with a name, how things stand, and a button.</summary>
public sealed class Offer : Component
{
    const float Pause = 0.2f;

    public Label? title, state, caption;
    public Button? button;

    /// <param name="state">Asked again and again, as the caption and the possibility are.</param>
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
