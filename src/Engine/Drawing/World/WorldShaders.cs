/*
 * Holds the GLSL source of the world's programs, put together from shared pieces: Seen places and
 * cuts a corner, Light adds sun and sky, Floor reads the light map, Haze fades by distance and
 * Figure poses limbs. Light already begins with Seen, so a program takes one of the two; both
 * would define see and cut twice. A vertex program fits a fragment program only where the outs of
 * the one match the ins of the other in name and type. No string has a #version line, which GLSL
 * wants first, so it must go in front, before Cut as well.
 */
namespace Gatehouse.Engine.Drawing.World;

/// <summary>The programs that the graphics driver runs for the world.</summary>
internal static class WorldShaders
{
    /// <summary>Before a program's code, lets it leave out what the cutting planes cut away.</summary>
    public const string Cut = "#define CUT\n";

    /// <summary>Where a corner is seen.</summary>
    private const string Seen = """
        uniform mat4 toClip;
        #ifdef CUT
        uniform mat4 cuts;
        out float gl_ClipDistance[4];
        #endif

        void cut(vec3 point)
        {
            #ifdef CUT
            vec4 inside = cuts * vec4(point, 1.0);
            for (int i = 0; i < 4; i++) gl_ClipDistance[i] = inside[i];
            #endif
        }

        void see(vec3 point)
        {
            gl_Position = toClip * vec4(point, 1.0);
            cut(point);
        }

        """;

    /// <summary>Light and shade at a corner. Small surfaces need no more, and a corner costs far less than its pixels.</summary>
    private const string Light = Seen + """
        uniform mat4 toSun;
        uniform vec3 sunDirection;
        uniform vec3 sunColor;
        uniform vec3 skyColor;
        uniform vec3 earthColor;
        uniform sampler2D sunDepth;
        uniform float sunTexel;

        float sunlight(vec3 point)
        {
            vec3 place = (toSun * vec4(point, 1.0)).xyz;
            return textureLod(sunDepth, place.xy, 0.0).r < min(place.z, 1.0) ? 0.0 : 1.0;
        }

        vec3 ambient(vec3 normal, float height)
        {
            vec3 around = mix(earthColor, skyColor, normal.y * 0.5 + 0.5);
            float nearGround = mix(0.80 + 0.20 * clamp(height / 1.4, 0.0, 1.0), 1.0, max(normal.y, 0.0));
            return around * nearGround;
        }

        """;

    /// <summary>The map of the light on the floor. Its area has the middle and one over the sides.</summary>
    private const string Floor = """
        uniform sampler2D floorLight;
        uniform vec4 area;
        uniform float lamps;

        vec4 floorLightAt(vec2 point)
        {
            return textureLod(floorLight, (point - area.xy) * area.zw + 0.5, 0.0);
        }

        vec3 lampsAt(vec2 point)
        {
            if (lamps <= 0.0) return vec3(0.0);
            return floorLightAt(point).rgb * lamps;
        }

        """;

    /// <summary>Far things take on the colour of the air; haze.w is where that begins.</summary>
    private const string Haze = """
        uniform vec4 haze;

        float hazeAt(float away)
        {
            return clamp((away - haze.w) / (haze.w * 4.0), 0.0, 0.7);
        }

        """;

    /// <summary>
    /// Works out the whole light at the corner, so the pixels only blend the results. The normal
    /// comes as numbers up to 127, and direction.w goes from 0, lit by its surroundings, to 1,
    /// shown in its own colour. The shadow is looked up two texels off the surface and a little
    /// towards the sun, or the surface would shade itself. The call to see comes first because the
    /// haze needs gl_Position.w: with haze.w at 10, a corner 10 away has no haze, one 30 away has
    /// 0.5, and from 38 on it stays at 0.7.
    /// </summary>
    public const string FineVertex = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 color;
        layout(location = 2) in vec4 direction;
        out vec4 shade;

        """ + Light + Floor + Haze + """
        void main()
        {
            see(position);
            vec3 normal = direction.xyz / 127.0;
            float facing = max(dot(normal, sunDirection), 0.0);
            if (facing > 0.0) facing *= sunlight(position + normal * (sunTexel * 2.0) + sunDirection * 0.04);
            vec3 light = ambient(normal, position.y) + sunColor * facing + lampsAt(position.xz);
            light = mix(light, vec3(1.0), clamp(direction.w, 0.0, 1.0));
            shade = vec4(mix(color.rgb * light, haze.rgb, hazeAt(gl_Position.w)), color.a);
        }
        """;

    /// <summary>Poses the limbs of a figure: each has three vectors in the row of a moment.</summary>
    private const string Figure = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 color;
        layout(location = 2) in vec4 direction;
        layout(location = 3) in vec4 place;
        layout(location = 4) in vec4 pose;
        layout(location = 5) in vec4 tint;
        uniform sampler2D poses;

        mat3x4 limbAt(int row)
        {
            int limb = int(direction.w) * 3;
            return mat3x4(
                texelFetch(poses, ivec2(limb, row), 0), texelFetch(poses, ivec2(limb + 1, row), 0),
                texelFetch(poses, ivec2(limb + 2, row), 0));
        }

        mat3x4 limb()
        {
            int row = int(pose.z);
            float between = pose.z - float(row);
            mat3x4 at = limbAt(row);
            if (between > 0.02) at = at * (1.0 - between) + limbAt(int(pose.w)) * between;
            return at;
        }

        vec3 turned(vec3 point)
        {
            return vec3(point.x * pose.y + point.z * pose.x, point.y, point.z * pose.y - point.x * pose.x);
        }

        vec3 placed(mat3x4 limb)
        {
            return place.xyz + turned(vec4(position, 1.0) * limb) * place.w;
        }

        """;

    /// <summary>
    /// Blends two rows of poses: pose.z = 5.25 with pose.w = 6 takes 0.75 of row 5 and 0.25 of row
    /// 6, and limb 2 lies in texels 6 to 8. The normal goes in with a fourth part of 0, so that
    /// limbs turn but don't shift it, and is normalized because it comes unscaled and blending
    /// changes its length. The floor's light is read where the sun's ray through the point meets
    /// the height of place.y, so sunDirection.y must not be 0. Light of (2, 1, 0.5) ends as (1,
    /// 0.625, 0.3125): a quarter clipped, three quarters scaled down.
    /// </summary>
    public const string FigureVertex = Figure + """
        out vec4 shade;

        """ + Light + Floor + Haze + """
        void main()
        {
            mat3x4 at = limb();
            vec3 point = placed(at);
            vec3 normal = normalize(turned(vec4(direction.xyz, 0.0) * at));
            see(point);
            float facing = max(dot(normal, sunDirection), 0.0);
            vec4 reached = floorLightAt(point.xz - sunDirection.xz * ((point.y - place.y) / sunDirection.y));

            // The shade that the floor has there may be that of a table which the sun meets after him.
            float sun = max(reached.a, sunlight(point + normal * (sunTexel * 2.0) + sunDirection * 0.04));
            vec3 around = ambient(normal, point.y - place.y);

            // By day, the blue light of the shade would turn every pale face grey.
            around = mix(dot(around, vec3(0.36)) * vec3(1.05, 1.0, 0.94), around, min(lamps, 1.0));
            vec3 light = around + sunColor * facing * sun + reached.rgb * lamps;

            // What is brighter than a screen can be would lose only its red, and turn every pale face yellow.
            vec3 lit = mix(color.rgb, tint.rgb, tint.a) * light;
            lit = mix(min(lit, vec3(1.0)), lit / max(max(lit.r, lit.g), max(lit.b, 1.0)), 0.75);
            shade = vec4(mix(lit, haze.rgb, hazeAt(gl_Position.w)), 1.0);
        }
        """;

    /// <summary>
    /// Slides each point of the posed figure along the sun's ray until it lies 0.06 above place.y;
    /// what is lower stays. With the sun at (0.6, 0.8, 0) and place.y at 0, a point 1.66 high goes
    /// down by 1.6 and sideways by 1.2. The call to cut must follow see: it replaces the clip
    /// distances of the flattened point with those of the real one, so that the shade ends where
    /// the body is cut. Taking 0.0001 of w from z brings the shade forward by the same depth at any
    /// distance, so that it doesn't flicker against the floor.
    /// </summary>
    public const string FigureCastVertex = Figure + """
        out vec2 ground;

        """ + Light + """
        void main()
        {
            vec3 point = placed(limb());
            vec3 foot = point;
            foot -= sunDirection * (max(foot.y - place.y - 0.06, 0.0) / sunDirection.y);
            see(foot);
            cut(point);
            gl_Position.z -= gl_Position.w * 0.0001;
            ground = foot.xz;
        }
        """;

    /// <summary>
    /// Fits the vertex programs that give out a vec4 shade, which are FineVertex, FigureVertex and
    /// LampVertex; the shade of WallVertex is a vec3 and would not link. The opacity goes through
    /// unchanged, so it has to be right at the corners already.
    /// </summary>
    public const string FineFragment = """
        in vec4 shade;
        out vec4 pixel;

        void main()
        {
            pixel = shade;
        }
        """;

    /// <summary>
    /// Takes Seen without Light, because the floor gets its sun and lamps from the map in
    /// FloorFragment. The colour is flat, so a triangle shows that of a single corner, while place
    /// runs evenly across it. With the middle of the area at x = 10 and a side of 40, area.z is
    /// 1/40: x = 10 gives 0.5, and x = 30 gives 1, the edge of the map.
    /// </summary>
    public const string FloorVertex = Seen + """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 color;
        uniform vec4 area;
        flat out vec3 own;
        out vec2 place;

        void main()
        {
            see(position);
            own = color.rgb;
            place = (position.xz - area.xy) * area.zw + 0.5;
        }
        """;

    /// <summary>
    /// Adds up the light of a floor that faces straight up, for which ambient would give just
    /// skyColor, so no normal is needed. The map's alpha is the share of the sun that arrives, and
    /// its colour is the lamplight, scaled by lamps. No angle is applied to sunOnFloor here, so it
    /// must come in with the slope of the sun already counted. As gl_FragCoord.w is one over the w
    /// of the corner programs, 0.05 there means a distance of 20, and the haze agrees with theirs.
    /// </summary>
    public const string FloorFragment = """
        flat in vec3 own;
        in vec2 place;
        out vec4 pixel;
        uniform sampler2D floorLight;
        uniform float lamps;
        uniform vec3 skyColor;
        uniform vec3 sunOnFloor;

        """ + Haze + """
        void main()
        {
            vec4 reached = texture(floorLight, place);
            vec3 light = skyColor + sunOnFloor * reached.a + reached.rgb * lamps;
            pixel = vec4(mix(own * light, haze.rgb, hazeAt(1.0 / gl_FragCoord.w)), 1.0);
        }
        """;

    /// <summary>
    /// Splits the light in two, because only the sun's part has to be tested for shadow at each
    /// pixel: sun holds what arrives if nothing is in the way, shade holds the rest. The sun's part
    /// is flat, which suits surfaces with one normal and one colour, while shade varies because
    /// ambient grows darker near the ground. A glow of 1 sets sun to 0 and shade to the plain
    /// colour. The offsets in sunPlace, 1.5 texels along the normal and 0.01 towards the sun, keep
    /// a wall from shading itself.
    /// </summary>
    public const string WallVertex = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 color;
        layout(location = 2) in vec4 direction;
        flat out vec3 own;
        flat out vec3 sun;
        out vec3 shade;
        out vec3 sunPlace;
        out vec2 place;

        """ + Light + """
        void main()
        {
            see(position);
            vec3 normal = direction.xyz / 127.0;
            float glow = clamp(direction.w, 0.0, 1.0);
            own = color.rgb;
            sun = color.rgb * sunColor * max(dot(normal, sunDirection), 0.0) * (1.0 - glow);
            shade = color.rgb * mix(ambient(normal, position.y), vec3(1.0), glow);
            place = position.xz;
            sunPlace = (toSun * vec4(position + normal * (sunTexel * 1.5) + sunDirection * 0.01, 1.0)).xyz;
        }
        """;

    /// <summary>
    /// Softens the shadow's edge by testing four neighbouring texels and blending the answers;
    /// blending the depths first would compare with a depth that nothing has. If only the two left
    /// texels are lit and between.x is 0.25, the sun counts 0.75. The clamp to just under the size
    /// less one keeps the right and upper neighbours on the map. Sides turned away from the sun
    /// have sun at 0 and skip the reads. The size is a number, which C# can't put into a constant
    /// string, hence static readonly; the .0 behind it makes it a GLSL float.
    /// </summary>
    public static readonly string WallFragment = """
        flat in vec3 own;
        flat in vec3 sun;
        in vec3 shade;
        in vec3 sunPlace;
        in vec2 place;
        out vec4 pixel;
        uniform sampler2D sunDepth;

        """ + Floor + Haze + $$"""
        void main()
        {
            vec3 light = shade + own * lampsAt(place);
            if (sun.r + sun.g > 0.0)
            {
                vec2 at = clamp(sunPlace.xy * {{ShadowMap.Size}}.0 - 0.5, 0.0, {{ShadowMap.Size}}.0 - 1.01);
                ivec2 texel = ivec2(at);
                vec2 between = at - vec2(texel);
                vec4 depths = vec4(
                    texelFetch(sunDepth, texel, 0).r, texelFetch(sunDepth, texel + ivec2(1, 0), 0).r,
                    texelFetch(sunDepth, texel + ivec2(0, 1), 0).r, texelFetch(sunDepth, texel + ivec2(1, 1), 0).r);
                vec4 reached = step(vec4(min(sunPlace.z, 1.0)), depths);
                vec2 row = mix(reached.xz, reached.yw, between.x);
                light += sun * mix(row.x, row.y, between.y);
            }

            pixel = vec4(mix(light, haze.rgb, hazeAt(1.0 / gl_FragCoord.w)), 1.0);
        }
        """;

    /// <summary>Notes how much of the sun reaches each place of the floor, with soft edges.</summary>
    public static readonly string FloorShadowFragment = $$"""
        out vec4 pixel;
        uniform sampler2D sunDepth;
        uniform mat4 toSun;
        uniform vec4 area;

        void main()
        {
            vec2 point = (gl_FragCoord.xy / {{FloorLight.Size}}.0 - 0.5) / area.zw + area.xy;
            vec3 place = (toSun * vec4(point.x, 0.09, point.y, 1.0)).xyz;

            // Askew, so that the shadow of a thin post never falls between all four.
            const vec2 far = vec2(1.2, 0.4) / {{ShadowMap.Size}}.0;
            vec4 around = vec4(
                textureLod(sunDepth, place.xy + far, 0.0).r, textureLod(sunDepth, place.xy - far, 0.0).r,
                textureLod(sunDepth, place.xy + vec2(far.y, -far.x), 0.0).r, textureLod(sunDepth, place.xy + vec2(-far.y, far.x), 0.0).r);
            float reached = dot(step(vec4(place.z), around), vec4(0.25));
            pixel = vec4(0.0, 0.0, 0.0, reached);
        }
        """;

    /// <summary>Lays what moves flat on the floor, away from the sun.</summary>
    public const string CastVertex = """
        layout(location = 0) in vec3 position;
        out vec2 ground;

        """ + Light + """
        void main()
        {
            const float floorHeight = 0.06;
            float height = max(position.y - floorHeight, 0.0);
            vec3 foot = position - sunDirection * (height / sunDirection.y);
            foot.y = floorHeight;
            see(foot);
            cut(position);
            gl_Position.z -= gl_Position.w * 0.0001;
            ground = foot.xz;
        }
        """;

    /// <summary>Notes the shade in the picture's opacity: overlapping limbs are no darker than one, nor is what lies in the shade already.</summary>
    public const string CastFragment = """
        in vec2 ground;
        out vec4 pixel;

        """ + Floor + """
        void main()
        {
            pixel = vec4(0.0, 0.0, 0.0, 1.0 - floorLightAt(ground).a);
        }
        """;

    /// <summary>Lays another picture of the same size over this one.</summary>
    public const string CoverFragment = """
        out vec4 pixel;
        uniform sampler2D picture;
        uniform float opacity;

        void main()
        {
            pixel = vec4(texelFetch(picture, ivec2(gl_FragCoord.xy), 0).rgb, opacity);
        }
        """;

    /// <summary>
    /// Needs only the position, and toClip decides from where the depth is measured. Because it
    /// goes through see, the cutting planes apply here too when Cut stands in front.
    /// </summary>
    public const string DepthVertex = Seen + """
        layout(location = 0) in vec3 position;

        void main()
        {
            see(position);
        }
        """;

    /// <summary>
    /// Writes no colour; the depth comes from gl_Position without any code here.
    /// </summary>
    public const string DepthFragment = "void main() {}";

    /// <summary>
    /// Lays the noted shade over the picture and softens the steps along edges: where neighbours differ, colours are
    /// mixed along the edge.
    /// </summary>
    public const string SmoothFragment = """
        out vec4 pixel;
        uniform sampler2D picture;
        uniform vec4 size;
        uniform vec3 shade;

        float brightness(vec3 color)
        {
            return dot(color, vec3(0.3, 0.59, 0.11));
        }

        vec3 shaded(vec4 color)
        {
            return color.rgb * mix(shade, vec3(1.0), color.a);
        }

        float near(ivec2 at)
        {
            return brightness(shaded(texelFetch(picture, at, 0)));
        }

        vec3 between(vec2 at)
        {
            return shaded(textureLod(picture, at, 0.0));
        }

        void main()
        {
            ivec2 at = ivec2(gl_FragCoord.xy);
            vec3 own = shaded(texelFetch(picture, at, 0));
            float leftDown = near(at + ivec2(-1, -1));
            float rightDown = near(at + ivec2(1, -1));
            float leftUp = near(at + ivec2(-1, 1));
            float rightUp = near(at + ivec2(1, 1));
            float middle = brightness(own);
            float darkest = min(middle, min(min(leftDown, rightDown), min(leftUp, rightUp)));
            float brightest = max(middle, max(max(leftDown, rightDown), max(leftUp, rightUp)));
            pixel = vec4(own, 1.0);
            if (brightest - darkest < 0.04) return;

            vec2 along = vec2(leftUp + rightUp - leftDown - rightDown, leftDown + leftUp - rightDown - rightUp);
            float weakest = min(abs(along.x), abs(along.y)) + max((leftDown + rightDown + leftUp + rightUp) * 0.03, 0.008);
            along = clamp(along / weakest, -8.0, 8.0) * size.zw;
            vec2 place = gl_FragCoord.xy * size.zw;
            vec3 close = 0.5 * (between(place - along * 0.1667) + between(place + along * 0.1667));
            vec3 wide = 0.5 * close + 0.25 * (between(place - along * 0.5) + between(place + along * 0.5));

            // Beside what is thin or ends here, the wide look has met something else.
            float found = brightness(wide);
            pixel.rgb = found < darkest || found > brightest ? close : wide;
        }
        """;

    /// <summary>Lays the pools of lamplight on a map of the world; area holds its middle and one over its sides.</summary>
    public const string LampVertex = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 color;
        uniform vec4 area;
        out vec4 shade;

        void main()
        {
            gl_Position = vec4((position.xz - area.xy) * area.zw * 2.0, 0.0, 1.0);
            shade = color;
        }
        """;
}
