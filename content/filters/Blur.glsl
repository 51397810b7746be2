// The mean of what lies around. Each look falls between pixels, and so sees four of them at once.
vec3 filtered(vec2 at)
{
    return 0.25 * (colorAt(at + texel * vec2(-1.0, -0.5)) + colorAt(at + texel * vec2(0.5, -1.0))
        + colorAt(at + texel * vec2(1.0, 0.5)) + colorAt(at + texel * vec2(-0.5, 1.0)));
}
