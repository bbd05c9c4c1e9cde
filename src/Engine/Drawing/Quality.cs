namespace Engine;

/// <summary>How much work the pictures may be: lower ones are less sharp and have fewer particles.</summary>
public enum Quality { Low, Medium, High }
