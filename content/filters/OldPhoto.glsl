// Brown and pale, and darker towards the corners.
vec3 filtered(vec2 at)
{
    float light = dot(colorAt(at), vec3(0.3, 0.59, 0.11));
    float away = length(at - 0.5);
    return mix(vec3(0.16, 0.10, 0.06), vec3(1.0, 0.93, 0.78), light) * (1.15 - away * away);
}
