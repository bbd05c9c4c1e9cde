namespace Vrex.CONSOLE;

/// <summary>What the player sees of the console: the history, the command being typed, and what it could become.</summary>
public class ConsoleWindow : Component
{
    const int LinesShown = 20;

    public RealtimeConsole console = null!;
    public TextInput command = null!;
    public Label history = null!, offers = null!;
    public Button send = null!, close = null!;

    CommandLine line = null!;

    protected override void OnCreated()
    {
        line = new([.. console.KnownCommands]);
        command.Changed.Add(text => line.Text = text);
        command.Ended.Add(_ => OnEnded());
        send.Clicked.Add(Send);
        close.Clicked.Add(console.Switch);
    }

    protected override void OnFrame()
    {
        command.IsFocused = true;
        if (InputState.IsStruck(Key.Tab)) line.Complete();
        if (InputState.IsStruck(Key.Up)) line.Recall(-1);
        if (InputState.IsStruck(Key.Down)) line.Recall(1);
        command.Text = line.Text;
        history.Text = string.Join('\n', console.History.Last(LinesShown));
        offers.Text = string.Join('\n', line.Offers.Select((offer, i) => i == line.Chosen ? offer.FormatString("color:yellow") : offer));
    }

    protected override void OnDisabled()
    {
        line.Clear();
        command.Text = "";
    }

    void OnEnded()
    {
        if (InputState.WentDown(Key.Enter) || InputState.WentDown(Key.KpEnter)) Send();
    }

    void Send()
    {
        if (line.Take() is not "" and var sent) console.Run(sent);
        command.Text = "";
    }
}
