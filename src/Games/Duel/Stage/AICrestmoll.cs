namespace Vrex.BOTS;

/// <summary>Controls a bot in the duel. Has no behaviour beyond that of the base class yet.</summary>
public class AICrestmoll(SceneObject unit) : AI(unit);
