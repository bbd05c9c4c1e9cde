namespace Vrex;

/// <summary>Opens a web page.</summary>
public class UIButtonURL : UIButtonBase
{
    public string url = "";

    protected override void OnTweenComplete()
    {
        base.OnTweenComplete();
        Device.OpenAddress(url);
    }
}
