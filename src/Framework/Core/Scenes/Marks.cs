namespace Vrex;

/// <summary>Component without behaviour. Exists so that scenes and templates that contain it can be loaded.</summary>
public sealed class AutoCapturer : Component;

/// <summary>Component without behaviour. Exists so that scenes and templates that contain it can be loaded.</summary>
public sealed class HoverHighlighter : Component;

/// <summary>Component without behaviour. Exists so that scenes and templates that contain it can be loaded.</summary>
public sealed class FPBodyAnimator : Component;

/// <summary>Component without behaviour. Exists so that scenes and templates that contain it can be loaded.</summary>
public sealed class ParticleSystemsTurnOner : Component;
