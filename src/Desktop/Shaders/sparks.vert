layout(location = 0) in vec4 spark;    // where it flies to, and which corner of its square this is
uniform vec3 middle, right, up;
uniform float age, size;               // 0 to 1; metres
out vec2 place;
out float bright;

void main()
{
    // Thrown out fast, slowed down by the air, and then falling.
    vec3 p = middle + spark.xyz * size * (1.0 - exp(-4.5 * age)) - vec3(0.0, 9.0 * age * age, 0.0);
    place = vec2(spark.w == 1.0 || spark.w == 2.0 ? 1.0 : -1.0, spark.w >= 2.0 ? 1.0 : -1.0);
    float twinkle = 0.6 + 0.4 * sin(age * 60.0 + spark.x * 40.0 + spark.y * 70.0);
    bright = (1.0 - age) * (1.0 - age) * mix(1.0, twinkle, smoothstep(0.3, 0.6, age));
    gl_Position = toClip(p + (right * place.x + up * place.y) * (0.30 + length(eye - p) * 0.0014));
}
