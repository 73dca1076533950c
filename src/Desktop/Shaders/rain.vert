layout(location = 0) in vec4 drop;    // its place in a box that repeats, 0 to 1, and which corner of its line this is
uniform vec3 middle, right, way, fallen;  // fallen: how far all drops have fallen
uniform float box, pixel;             // the box's side; the size of a pixel at a distance of one metre
uniform float grounded;               // 0 if nothing can hide a drop; drops below the ground then fall in front of it
out float bright;

void main()
{
    // The rain doesn't move with the camera: the box moves through an endless rain that belongs to the ballpark.
    vec3 p = drop.xyz * box + fallen;
    p = middle + mod(p - middle, box) - box / 2.0;
    vec2 corner = vec2(drop.w == 1.0 || drop.w == 2.0 ? 1.0 : -1.0, drop.w >= 2.0 ? 1.0 : 0.0);
    float far = length(eye - p);
    bright = clamp(far / 3.0 - 1.0, 0.0, 1.0);
    if (p.y > 0.0 || grounded == 0.0) p -= way * corner.y * box * 0.023;
    else
    {
        // On the ground, a drop is only visible for a moment.
        float age = p.y * -1.6;
        bright *= max(1.0 - age, 0.0) * 1.6;
        p = vec3(p.xz, 0.0).xzy + vec3(0.0, corner.y * 0.05, 0.0);
        corner.x *= 2.0 + 3.0 * age;
    }
    gl_Position = toClip(p + right * corner.x * max(0.55 * pixel * far, min(0.003, 0.0008 * box)));
}
