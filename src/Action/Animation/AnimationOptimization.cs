namespace Vrex;

/// <summary>Spares the animations of what is far away, by switching their players off.</summary>
public interface IAnimationController : IStatic
{
    void AddAnimation(Component animation);
    void RemoveAnimation(Component animation);
    void AddAnimator(Component animator);
}
