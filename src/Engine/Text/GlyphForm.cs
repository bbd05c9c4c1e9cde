namespace Engine;

/// <summary>How a letter is drawn besides its outline. Measures are parts of the font size.</summary>
/// <param name="Line">The width of the line round the letter, half of which lies outside.</param>
/// <param name="Drop">How far down a second copy stands, joined to the first.</param>
/// <param name="Hole">The line of the form that is cut out, or less than 0: what shines through must not lie under it.</param>
readonly record struct GlyphForm(float Line, float Drop = 0, float Hole = -1);
