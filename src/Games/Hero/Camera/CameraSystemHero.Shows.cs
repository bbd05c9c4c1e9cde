namespace Vrex.HERO;

// Camera movements other than following the hero: shaking, the hero's death, a look ahead, and the growing tower.
public partial class CameraSystemHero
{
    const float ShakeStep = 0.03f, LightShake = 0.7f, LightShakePace = 3.5f, DeathShakePace = 1.5f;

    const float DeathPace = 0.4f, DeathSlowTime = 0.5f, DeathZoomTime = 0.2f, DeathZoom = 0.6f, DeathPause = 1.5f;

    const string DeathPicture = "ZibbleHeroScreenshot.png";

    const float ShowStep = 0.03f, ShowMargin = 2, TowerStep = 0.02f, TowerZoom = 0.2f, SizePerStorey = 3, RisePerStorey = 0.5f, CatchUpStep = 0.05f;

    public void Shake(bool isDeath) => StartRoutine(Shaking(isDeath ? 1 : LightShake, isDeath ? DeathShakePace : LightShakePace));

    public void OnPlayerDeath()
    {
        deathMove?.Stop();
        deathMove = StartRoutine(Mourn());
    }

    public void ShowNewPattern(Vector3 position, SceneObject? pattern, bool isPattern)
    {
        ShowingContent = true;
        StartRoutine(ShowAhead(position.X - (isPattern ? 0 : ShowMargin), pattern, isPattern));
    }

    public void IncreazeCameraSizeOnTowerBuilding(long level)
    {
        StartRoutine(GrowTo(SizePerStorey * level));
        Glide(Place + new Vector2(0, RisePerStorey * level), currentSize, MoveTime);
    }

    public void MoveDownwards(float duration) => StartRoutine(CatchUp(duration));

    /// <summary>Shakes the camera by random steps. It is not moved back, because following the hero corrects the position.</summary>
    IEnumerator<Wait> Shaking(float strength, float pace)
    {
        for (var time = 0f; time < DeathShakePace * tuning.ShakeDuration; time += ShakeStep * pace)
        {
            yield return Wait.Seconds(ShakeStep);
            var (sin, cos) = MathF.SinCos(RandomBetween(0, MathF.Tau));
            Place += new Vector2(cos, sin) * MathF.Sqrt(RandomBetween(0, 1)) * tuning.ShakeRadius * strength;
        }
    }

    IEnumerator<Wait> Mourn()
    {
        var spot = HeroPlace;
        Clock.Scale = DeathPace;
        yield return Wait.Seconds(DeathSlowTime);
        Clock.Scale = 1;
        yield return Wait.Until(Glide(spot, Size * DeathZoom, DeathZoomTime));
        yield return Wait.FrameEnd;
        Display.Window?.SaveScreenshot(DataFolder.Current.PathOf(DeathPicture));
        yield return Wait.Seconds(DeathPause);
        SendToUI(Message.RequestPage, Page.BattleContinue);
    }

    IEnumerator<Wait> ShowAhead(float x, SceneObject? pattern, bool isPattern)
    {
        SendToUI(Message.HidePanels, true);
        var home = Place.X;
        var stride = tuning.ShowingNewPatternMovementSpeed;
        if (isPattern) yield return Wait.Seconds(tuning.DelayBeforeShowingNewPattern);
        var goal = 2 * Size / (isPattern ? 1 : 3) * (IsLandscape ? 1 : 3);
        var growth = (goal - Size) * ShowStep / stride;
        while (Place.X < x) yield return Stride(stride, growth);
        yield return Wait.Seconds(tuning.ShowingNewPatternLength * (isPattern ? 2 : Battle.TimesPlayed <= 1 ? 3 : 1));
        while (Place.X > home) yield return Stride(-stride, -growth);
        pattern?.Destroy();
        ShowingContent = false;
        SendToUI(Message.HidePanels, false);
        SendToUI(Message.Annoncement, false);
    }

    Wait Stride(float way, float growth)
    {
        Size += growth;
        Place += new Vector2(way, 0);
        return Wait.Seconds(ShowStep);
    }

    IEnumerator<Wait> GrowTo(float size)
    {
        do
        {
            Size += TowerZoom;
            yield return Wait.Seconds(TowerStep);
        }
        while (Size < size);
    }

    IEnumerator<Wait> CatchUp(float duration)
    {
        for (var time = 0f; time < duration; time += CatchUpStep)
        {
            Place += new Vector2(0, (Rise - maxHeightDelta) * ChaseUpwards * CatchUpStep * Clock.Delta);
            yield return Wait.Seconds(CatchUpStep);
        }
    }
}
