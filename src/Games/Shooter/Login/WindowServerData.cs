namespace Vrex.UI;

/// <summary>Shows the saved state of the server and of the device side by side. The player chooses which to continue with.</summary>
public class WindowServerData : Window
{
    /// <summary>Shows the state saved on the server.</summary>
    public DataView serverView = new();

    /// <summary>Shows the state saved on this device.</summary>
    public DataView localView = new();

    protected override void Init()
    {
        Offer(serverView, Message.ServerClick);
        Offer(localView, Message.LocalClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        serverView.Set(parameters.Get<Dictionary<string, object?>>(0) ?? []);
        localView.Set(parameters.Get<Dictionary<string, object?>>(1) ?? []);
    }

    void Offer(DataView view, Message choice)
    {
        view.Attach();
        view.OnClick = () =>
        {
            SendToUI(choice);
            Close(-1);
        };
    }
}

/// <summary>Shows the values of a saved state, with a button to choose it.</summary>
public class DataView
{
    public List<Label> dataTexts = [];
    public Button? button;

    readonly PressEffect pressing = new();

    public Action? OnClick { get; set; }

    /// <summary>Connects the button with <see cref="OnClick"/>.</summary>
    public void Attach() => pressing.Wire(button, () => OnClick?.Invoke());

    /// <summary>Shows the values in their order, as many as there are labels.</summary>
    public void Set(Dictionary<string, object?> values)
    {
        foreach (var (label, value) in dataTexts.Zip(values.Values)) label.Text = RichText.Escape(FormattableString.Invariant($"{value}"));
    }
}
