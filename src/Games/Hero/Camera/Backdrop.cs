namespace Vrex.HERO;

/// <summary>
/// Background of a stage: the sky, the distant scenery and the sea of clouds. Attached below the camera; fades when the next stage
/// has another background.
/// </summary>
public class Backdrop : Component
{
    /// <summary>Camera size for which the pictures are drawn, and the widest window that a sky of this size covers.</summary>
    const float DrawnSize = 15, DrawnAspect = 1.78f;

    const float FadeTime = 2;

    /// <summary>The current sky, and in front of it the previous one while it fades out.</summary>
    public Sprite bgSpriteRenderer = null!, bgSpriteRendererOff = null!;

    /// <summary>The sea of clouds. Sprites below this one repeat the picture at both sides, for wide windows.</summary>
    public Sprite bgSmokeSpriteRenderer = null!;

    public Picture? defaultBGSprite, defaultBGSmokeSprite;

    (string Path, SceneObject? Shown) far = ("", null);
    SceneObject? leaving;
    Routine? fade;

    StagePreloader Preloader => field ??= new();

    /// <summary>Loads a stage's background over several frames, so that showing it later causes no delay.</summary>
    public IEnumerable<Wait> Prepare(ReferenceStageHero stage) => stage.backdrop == far.Path ? [] :
        bgSpriteRenderer.PaintAhead(Resources.Load<Picture>(stage.backgroundImagePath))
            .Concat(bgSmokeSpriteRenderer.PaintAhead(Resources.Load<Picture>(stage.backgroundSmokeImagePath)))
            .Concat(Preloader.Prepare(stage.backdrop));

    public void Show(ReferenceStageHero stage)
    {
        var sky = Resources.Load<Picture>(stage.backgroundImagePath) ?? defaultBGSprite;
        var sea = Resources.Load<Picture>(stage.backgroundSmokeImagePath) ?? defaultBGSmokeSprite;
        foreach (var part in bgSmokeSpriteRenderer.Object.GetAllBelow<Sprite>()) part.Picture = sea;
        if (sky == bgSpriteRenderer.Picture && stage.backdrop == far.Path) return;

        fade?.Stop();
        leaving?.Destroy();
        ShowSky(bgSpriteRendererOff, bgSpriteRenderer.Picture, bgSpriteRenderer.Transform.Pivot.Y);
        ShowSky(bgSpriteRenderer, sky, stage.sunHeight);
        leaving = far.Shown;
        far = (stage.backdrop, Preloader.Place(stage.backdrop, Transform));
        if (bgSpriteRendererOff.Picture != null) fade = StartRoutine(Fade());
    }

    /// <summary>
    /// Scales the background so that it looks the same at every camera size, as something very far away. A very wide window gets a
    /// larger sky, so that the sun stays round.
    /// </summary>
    public void Fit(float cameraSize, float aspect)
    {
        Transform.LocalScale = new(cameraSize / DrawnSize, cameraSize / DrawnSize, 1);
        bgSpriteRenderer.Transform.LocalScale = bgSpriteRendererOff.Transform.LocalScale = new(Math.Max(1, aspect / DrawnAspect));
    }

    /// <summary>Shows a sky that grows around its sun, so that the sun stays at the same height.</summary>
    static void ShowSky(Sprite place, Picture? sky, float sunHeight)
    {
        place.Picture = sky;
        place.Transform.Pivot = new(0.5f, sunHeight);
        place.Transform.Offset = new(0, (sunHeight - 0.5f) * 2 * DrawnSize);
    }

    /// <summary>Fades out the old background. The new sky is opaque from the start; two half-transparent skies would let the dark behind them through.</summary>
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
