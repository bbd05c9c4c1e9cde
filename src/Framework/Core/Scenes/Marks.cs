namespace Vrex;

// Scenes and templates may carry these components. They only mark their objects.

public sealed class AutoCapturer : Component;

public sealed class HoverHighlighter : Component;

public sealed class FPBodyAnimator : Component;

public sealed class ParticleSystemsTurnOner : Component;
