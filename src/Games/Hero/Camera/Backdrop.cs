namespace Vrex.HERO;

/// <summary>The sky, the far layers and the sea of cloud. It hangs below the camera, and fades from one stage's mood into the next.</summary>
public class Backdrop : Component
{
    /// <summary>The camera's size for which its pictures are drawn, and the widest shape of window that they cover.</summary>
    const float DrawnSize = 15, DrawnAspect = 1.78f;

    const float FadeTime = 2;

    /// <summary>The second holds the sky that is leaving, and lies in front.</summary>
    public Sprite bgSpriteRenderer = null!, bgSpriteRendererOff = null!;

    public Sprite bgSmokeSpriteRenderer = null!;
    public Picture? defaultBGSprite, defaultBGSmokeSprite;

    (string Path, SceneObject? Shown) far = ("", null);
    SceneObject? leaving;
    Routine? fade;

    StagePreloader Workshop => field ??= new();

    public IEnumerable<Wait> Prepare(ReferenceStageHero stage) => stage.backdrop == far.Path ? [] :
        bgSpriteRenderer.PaintAhead(Resources.Load<Picture>(stage.backgroundImagePath))
            .Concat(bgSmokeSpriteRenderer.PaintAhead(Resources.Load<Picture>(stage.backgroundSmokeImagePath)))
            .Concat(Workshop.Prepare(stage.backdrop));

    public void Show(ReferenceStageHero stage)
    {
        var sky = Resources.Load<Picture>(stage.backgroundImagePath) ?? defaultBGSprite;
        bgSmokeSpriteRenderer.Picture = Resources.Load<Picture>(stage.backgroundSmokeImagePath) ?? defaultBGSmokeSprite;
        if (sky == bgSpriteRenderer.Picture && stage.backdrop == far.Path) return;

        fade?.Stop();
        leaving?.Destroy();
        bgSpriteRendererOff.Picture = bgSpriteRenderer.Picture;
        bgSpriteRenderer.Picture = sky;
        leaving = far.Shown;
        far = (stage.backdrop, Workshop.Place(stage.backdrop, Transform));
        if (bgSpriteRendererOff.Picture != null) fade = StartRoutine(Fade());
    }

    /// <summary>It is too far away for a zoom to change it.</summary>
    public void Fit(float cameraSize, float aspect)
    {
        Transform.LocalScale = new(cameraSize / DrawnSize, cameraSize / DrawnSize, 1);
        var stretch = new Vector3(Math.Max(1, aspect / DrawnAspect), 1, 1);
        bgSpriteRenderer.Transform.LocalScale = bgSpriteRendererOff.Transform.LocalScale = bgSmokeSpriteRenderer.Transform.LocalScale = stretch;
    }

    /// <summary>The new sky is whole from the start: two that are half clear would let the dark shine through.</summary>
    IEnumerator<Wait> Fade()
    {
        List<QuadView> going = [bgSpriteRendererOff, .. leaving?.GetAllBelow<QuadView>() ?? []], coming = far.Shown?.GetAllBelow<QuadView>() ?? [];
        for (var share = 0f; share < 1; share += Clock.Delta / FadeTime)
        {
            SetOpacity(going, 1 - share);
            SetOpacity(coming, share);
            yield return Wait.NextFrame;
        }
        SetOpacity(coming, 1);
        leaving?.Destroy();
        leaving = null;
        bgSpriteRendererOff.Picture = null;
    }

    static void SetOpacity(List<QuadView> views, float opacity)
    {
        foreach (var view in views) view.Color = view.Color with { A = opacity };
    }
}
