namespace Vrex;

/// <summary>Plays a short growing animation whenever its object is shown.</summary>
public class PopIn : Component
{
    const float Smallest = 0.7f, Largest = 1.04f;

    /// <summary>Duration of the animation in seconds.</summary>
    public float time = 0.26f;

    protected override void OnEnabled() => StartRoutine(Grow());

    IEnumerator<Wait> Grow()
    {
        for (var passed = 0f; passed < time; passed += Clock.UiDelta)
        {
            var way = passed / time * 2;
            Transform.LocalScale = new(way < 1
                ? float.Lerp(Smallest, Largest, Easing.Out(way, 2))
                : float.Lerp(Largest, 1, Easing.Out(way - 1, 2)));
            yield return Wait.NextFrame;
        }
        Transform.LocalScale = Vector3.One;
    }
}
