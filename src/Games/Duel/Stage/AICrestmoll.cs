namespace Vrex.BOTS;

/// <summary>The brain of a duel's bot, which knows no more than any other yet.</summary>
public class AICrestmoll(SceneObject unit) : AI(unit);
