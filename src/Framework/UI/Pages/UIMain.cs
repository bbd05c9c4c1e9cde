using ZuTools;

namespace Vrex;

/// <summary>
/// The hub of all windows. Every message that reaches it goes on to them as it is; those that ask for a page then
/// become one <see cref="Message.SetPage"/>, by which windows show and hide themselves.
/// </summary>
public partial class UIMain : StaticBehaviour, IUI
{
    public Canvas? canvas;
    public CanvasMonoHelper? monoHelper;

    /// <summary>Below it, other parts look objects up by path.</summary>
    public Transform? root;

    /// <summary>The effect that follows the pointer; -1 if there is none.</summary>
    public int trailEffect = -1;

    Transform? trail;
    ZuResolutionParams? resParam;

    public override StaticType StaticType => StaticType.UI;
    public Page CurrentPage { get; private set; }
    public Transform Root => root ?? Transform;
    public float K => canvas?.ScaleFactor ?? 1;
    public Transform Canvas => canvas?.Transform ?? Transform;
    public Vector2 ReferencedResolution => monoHelper?.ReferenceResolution ?? Display.Size;
    public ZuResolutionParams ResolutionParameters => resParam ??= new(Display.Size, ReferencedResolution, canvas?.Match ?? 0);

    static Page LastPage => (ExtensionsBase.Instance(StaticType.GameStateHandler) as IGameStateHandler)?.LastPage ?? Page.Base;

    /// <summary>The first hub stays; the whole UI that came with another one goes again.</summary>
    protected override void OnCreated()
    {
        var top = Transform;
        while (top.Parent != null) top = top.Parent;
        if (ExtensionsBase.Exists(StaticType.UI))
        {
            top.Object.Active = false;
            top.Object.Destroy();
            return;
        }
        SaveInstance();
        top.Object.SurviveScenes();
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.SceneManager, this);
        Instantiate(FirstPath);
        if (trailEffect != -1) PrepareTrail();
    }

    protected override void OnFrame()
    {
        if (!trail.IsAlive()) return;
        trail.Object.Active = InputState.IsPressed;
        trail.Offset = InputState.Pointer / K;
    }

    protected override void OnDestroyed() => DeleteInstance();

    void PrepareTrail()
    {
        trail = Effects?.Play(trailEffect, Root.Position, Quaternion.Identity);
        if (trail == null) return;
        trail.SetParent(Root, stay: false);
        trail.LocalScale = Vector3.One;
        // The pointer's position counts from the lower left corner.
        trail.AnchorMin = trail.AnchorMax = Vector2.Zero;
        trail.Object.Active = false;
    }
}
