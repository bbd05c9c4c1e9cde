namespace Engine;

/// <summary>
/// Shader sources for the 3D world. Colours are squared before lighting, which roughly matches how light adds up. With
/// RICH, each pixel is lit and shadows are soft; otherwise only vertices are lit. With TILED, meshes have a texture.
/// </summary>
static class WorldShaders
{
    /// <summary>Shader code that returns the world position of a vertex, with its limb's swing.</summary>
    const string Placing = """
        layout(location = 0) in vec3 place;
        layout(location = 1) in vec3 facing;
        layout(location = 2) in vec4 ownColor;
        layout(location = 3) in vec3 limbGlowShade;
        layout(location = 4) in vec3 axisX;
        layout(location = 5) in vec3 axisY;
        layout(location = 6) in vec3 axisZ;
        layout(location = 7) in vec3 origin;
        layout(location = 8) in vec2 stride;
        layout(location = 9) in vec4 team;
        uniform mat4 toClip;
        uniform vec4 hinges[8];

        const float stepLift = 0.06;

        vec3 inWorld(out vec3 normal) {
            vec4 hinge = hinges[int(limbGlowShade.x)];
            float angle = hinge.w * sin(stride.x) * stride.y;
            mat2 swing = mat2(cos(angle), sin(angle), -sin(angle), cos(angle));
            vec3 point = vec3(place.x, hinge.yz + swing * (place.yz - hinge.yz));
            point.y += abs(cos(stride.x) * stride.y) * stepLift;
            mat3 axes = mat3(axisX, axisY, axisZ);
            vec3 stretch = vec3(dot(axisX, axisX), dot(axisY, axisY), dot(axisZ, axisZ));
            normal = normalize(axes * (vec3(facing.x, swing * facing.yz) / max(stretch, 1e-12)));
            return origin + axes * point;
        }

        """;

    /// <summary>Shader code that returns the light on a surface: the sunlight if nothing blocks it, and all other light.</summary>
    const string Lighting = """
        uniform vec3 toSun, sunColor, skyLight, groundLight, eye;

        void light(vec3 color, float glow, vec3 normal, vec3 point, out vec3 shaded, out vec3 sunny) {
            vec3 toEye = normalize(eye - point);
            float frontal = max(dot(normal, toEye), 0.0), rim = 1.0 - frontal, sunward = max(dot(normal, toSun), 0.0);
            // Some light comes from the eye too, or the sides that face it would be dull.
            vec3 around = mix(groundLight, skyLight, normal.y * 0.5 + 0.5) + skyLight * 0.55 * max(frontal - normal.y, 0.0);
            shaded = color * (around + glow);
            sunny = color * sunColor * sunward;
        #ifdef RICH
            shaded += skyLight * 0.1 * rim * rim * rim;
            sunny += sunColor * 0.1 * sign(sunward) * pow(max(dot(normal, normalize(toEye + toSun)), 0.0), 24.0);
        #endif
        }

        """;

    /// <summary>
    /// Shader code that says where the shadow on a surface is looked up. All lengths are in pixels of the shadow map. The distance
    /// above the surface must exceed that of the farthest pixel looked up, since the surface would otherwise shade itself in stripes.
    /// </summary>
    const string ShadowLookup = """
        #ifdef RICH
        const float shadowLift = 2.7;
        const vec2 softness = vec2(1.2, 0.5); // from the place to the first of the four around it
        #else
        const float shadowLift = 1.7;
        #endif

        """;

    internal const string MeshVertexShader = Placing + Lighting + ShadowLookup + """
        uniform mat4 toShadowMap;
        uniform float shadowPixel; // width of a pixel of the shadow map in metres
        uniform float fullGlow;
        uniform vec3 forward;
        uniform vec2 fogRange;
        out vec4 inShadowMap; // and how much fog lies before it
        out vec4 base;        // and its opacity
        #ifdef RICH
        out vec4 point;       // and its glow
        out vec3 normal;
        #else
        out vec3 sunny;
        #endif
        #ifdef TILED
        uniform float tile;
        out vec2 inPicture;
        #endif

        void main() {
            vec3 facingNow, placeNow = inWorld(facingNow);
            vec3 color = mix(ownColor.rgb, team.rgb, ownColor.a) * limbGlowShade.z / 255.0;
            float glow = limbGlowShade.y / fullGlow;
            gl_Position = vec4(placeNow, 1.0) * toClip;
            inShadowMap = vec4(placeNow + facingNow * (shadowLift * shadowPixel), 1.0) * toShadowMap * 0.5 + 0.5;
            inShadowMap.w = (dot(placeNow - eye, forward) - fogRange.x) / (fogRange.y - fogRange.x);
            base = vec4(color * color, team.a);
        #ifdef RICH
            point = vec4(placeNow, glow);
            normal = facingNow;
        #else
            light(color * color, glow, facingNow, placeNow, base.rgb, sunny);
        #endif
        #ifdef TILED
            vec3 side = abs(facingNow);
            inPicture = (side.y >= max(side.x, side.z) ? placeNow.xz : side.x > side.z ? placeNow.zy : placeNow.xy) * vec2(1.0, -1.0) / tile;
        #endif
        }
        """;

    internal const string MeshPixelShader = Lighting + ShadowLookup + """
        uniform sampler2DShadow shadowMap;
        uniform float hasShadows;
        uniform vec4 fog;
        in vec4 inShadowMap, base;
        #ifdef RICH
        in vec4 point;
        in vec3 normal;
        #else
        in vec3 sunny;
        #endif
        #ifdef TILED
        uniform sampler2D picture;
        in vec2 inPicture;
        #endif
        out vec4 pixel;

        float sunshine() {
            vec3 at = inShadowMap.xyz;
        #ifdef RICH
            vec3 a = vec3(softness, 0.0) / float(textureSize(shadowMap, 0).x), b = vec3(-a.y, a.x, 0.0);
            float lit = (texture(shadowMap, at + a) + texture(shadowMap, at - a) + texture(shadowMap, at + b) + texture(shadowMap, at - b)) / 4.0;
        #else
            float lit = texture(shadowMap, at);
        #endif
            // Towards the rim of the map shadows fade away.
            vec3 off = abs(at - 0.5);
            return max(lit, 1.0 - hasShadows * clamp((0.5 - max(off.x, max(off.y, off.z))) * 25.0, 0.0, 1.0));
        }

        void main() {
            vec3 shaded = base.rgb;
        #ifdef RICH
            vec3 sunny;
            light(base.rgb, point.w, normalize(normal), point.xyz, shaded, sunny);
        #endif
            vec3 color = shaded + sunny * sunshine();
        #ifdef TILED
            vec4 tint = texture(picture, inPicture);
            tint.rgb += 1.0 - tint.a;
            color *= tint.rgb * tint.rgb;
        #endif
            // A dark colour can be slightly negative at smoothed edges, where it is that of a point beside the triangle.
            pixel = vec4(sqrt(abs(mix(color, fog.rgb * fog.rgb, clamp(inShadowMap.w, 0.0, fog.a)))), base.a);
        }
        """;

    internal const string ShadowVertexShader = Placing + "void main() { vec3 normal; gl_Position = vec4(inWorld(normal), 1.0) * toClip; }";
    internal const string ShadowPixelShader = "void main() { }";

    internal const string BlobVertexShader = Placing + """
        out vec2 fromMiddle;
        out vec4 color;
        void main() {
            vec3 normal;
            gl_Position = vec4(inWorld(normal), 1.0) * toClip;
            fromMiddle = place.xz * 2.0;
            color = team;
        }
        """;

    internal const string BlobPixelShader = """
        in vec2 fromMiddle;
        in vec4 color;
        out vec4 pixel;
        void main() { pixel = vec4(color.rgb, color.a * (1.0 - smoothstep(0.3, 1.0, length(fromMiddle)))); }
        """;

    /// <summary>Covers the whole picture with one triangle, at the greatest depth.</summary>
    internal const string FullScreenVertexShader = """
        out vec2 at;
        void main() {
            at = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
            gl_Position = vec4(at * 2.0 - 1.0, 1.0, 1.0);
        }
        """;

    internal const string SkyPixelShader = """
        uniform vec4 above, horizon;
        uniform vec3 rise; // of a ray through the lower left corner, and what the right and the upper edge add
        in vec2 at;
        out vec4 pixel;
        void main() { pixel = vec4(mix(horizon.rgb, above.rgb, clamp(dot(rise, vec3(1.0, at)) * 3.0, 0.0, 1.0)), 1.0); }
        """;

    /// <summary>Smooths edges: where the brightness changes sharply, blurs each pixel along the edge but not across it.</summary>
    internal const string AntialiasingPixelShader = """
        uniform sampler2D world;
        uniform vec2 onePixel;
        in vec2 at;
        out vec4 pixel;

        float brightness(int x, int y) { return dot(texelFetch(world, ivec2(clamp(at / onePixel + vec2(x, y), vec2(0.0), 1.0 / onePixel - 1.0)), 0).rgb, vec3(0.35, 0.5, 0.15)); }

        void main() {
            vec2 along = vec2(brightness(0, 1) - brightness(0, -1), brightness(-1, 0) - brightness(1, 0));
            along *= 0.7 * onePixel / (length(along) + 0.02);
            pixel = vec4((texture(world, at + along).rgb + texture(world, at - along).rgb) * 0.5, 1.0);
        }
        """;
}
