namespace Vrex;

// Components without behaviour. Scenes and templates use them to mark objects.

public sealed class AutoCapturer : Component;

public sealed class HoverHighlighter : Component;

public sealed class FPBodyAnimator : Component;

public sealed class ParticleSystemsTurnOner : Component;
