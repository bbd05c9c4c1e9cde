namespace Vrex;

/// <summary>Makes meshes transparent while the view is zoomed.</summary>
public class AlphaTweener : DescribedBehaviour, IAlphaTweener
{
    public MeshView?[] renderers = [];

    /// <summary>Opacity of the meshes while the view is zoomed, 0 to 1.</summary>
    public float alpha = 0.1f;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.Zoom) return;
        var opacity = parameters.Get<bool>(0) ? alpha : 1;
        foreach (var view in renderers)
            if (view.IsAlive()) view.Material = view.Material with { Color = view.Material.Color with { A = opacity } };
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);
}

/// <summary>Component that fades at <see cref="Message.Zoom"/>.</summary>
public interface IAlphaTweener : ISubscriber;
