// Head, eyes, lashes, brows. Trim: lips and blush. Accent: the iris. Detail: brows. Style: blush, stubble, grin, freckles.
// The tiling's offset is where the eyes look.

// Measured outwards from the middle of an eye: how high the upper lid and how deep the lower lid lie.
float across(float x) { return x / (x < 0. ? 24. : 28.5); }
float upperLid(float x) { float q = across(x); return 14.6 * pow(max(1. - q * q, .0001), .56) * (1. - .1 * q) + .07 * x; }
float lowerLid(float x) { float q = across(x); return 12.8 * pow(max(1. - q * q, .0001), .75) * (1. + .18 * q) - .07 * x; }

// Anything soft by the given width, or by a pixel when that is more.
float soft(float d, float width) { float w = max(width, .6 * fwidth(d)); return ramp(w, -w, d); }
float oval(vec2 p, vec2 radii, float width) { return soft((length(p / radii) - 1.) * min(radii.x, radii.y), width); }
float arch(float t, float power) { return pow(max(1. - t * t, .00001), power); }

vec3 mouth(Kit kit, vec3 paint, vec2 p, vec3 ink)
{
    float y = p.y - 60. - .005 * p.x * p.x - .04 * p.x;
    float t = p.x / 31.;
    float lips = max(y - 8.8 * arch(t, .7) * (1. - .22 * exp(-30. * t * t)), -y - 12. * arch(t, .8));
    paint = mix(paint, kit.trim, .42 * soft(lips, 2.) * ramp(32., 26., abs(p.x)));
    paint = mix(paint, ink, .9 * line(y, .3 + arch(p.x / 35., .7)) * ramp(36., 31., abs(p.x)));

    float grin = max(max(y - 1.5, -y - 10.5 * arch(p.x / 30., .75)), abs(p.x) - 30.);
    vec3 teeth = vec3(.965, .94, .9) * (1. - .12 * lines(p.x, 6.1, .3)) * mix(.72, 1., ramp(0., -3., grin));
    return mix(mix(paint, teeth, kit.style.z * inside(grin)), ink, kit.style.z * .95 * line(grin, .75));
}

vec3 skin(Kit kit, vec2 p, vec2 eye)
{
    vec2 mirrored = vec2(abs(p.x), p.y);
    vec3 ink = kit.color * vec3(.37, .24, .2);
    float blush = oval(mirrored - vec2(60., 106.), vec2(22., 16.), 16.) + .9 * oval(p - vec2(0., 111.), vec2(16., 11.), 12.);
    vec3 paint = mix(kit.color, kit.trim * vec3(1.22, 1.07, .92), kit.style.x * blush);
    float stubble = soft(p.y - 91. + 10. * ramp(20., 55., mirrored.x) - 49. * ramp(70., 105., mirrored.x), 9.);
    paint = mix(paint, kit.detail, kit.style.y * stubble);

    vec2 cell = floor(p / 9.);
    vec2 chance = fract(sin(vec2(dot(cell, vec2(12.9, 78.2)), dot(cell, vec2(39.3, 11.1)))) * 437.5);
    float freckle = ramp(1.9, .8, length(p - 9. * (cell + .2 + .6 * chance))) * oval(p - vec2(0., 112.), vec2(68., 17.), 8.);
    paint = mix(paint, kit.color * vec3(.63, .38, .26), .5 * kit.style.w * freckle);

    float lid = ramp(-25., -20., eye.x) * ramp(31., 27., eye.x);
    paint = mix(paint, ink, lid * .3 * soft(abs(eye.y + lowerLid(eye.x)) - 1.5, 1.6));
    paint = mix(paint, ink, lid * .4 * line(eye.y - upperLid(eye.x / 1.06) - 6.2 + .07 * abs(eye.x), .8));
    paint = mix(paint, vec3(.14, .07, .05), lid * .9 * ramp(-17., -11., eye.x) * line(eye.y - upperLid(eye.x), 1.6));
    float nostril = length((vec3(mirrored, REST.z) - vec3(7.5, 99., 122.)) / vec3(3.6, 5., 5.));
    paint = mix(paint, ink, .6 * ramp(1.3, .7, nostril));
    return mix(kit.color, mouth(kit, paint, p, ink), ramp(30., 50., REST.z));
}

vec3 eyeball(Kit kit, vec2 eye)
{
    vec2 g = vec2((eye.x + .7) * sign(REST.x), eye.y - 1.1) / 37. - rowTiling.zw;
    float r = length(g);
    vec3 iris = kit.accent * mix(1.27, .88, ramp(.14, .395, r)) * mix(1.15, .76, ramp(-.3, .3, g.y));
    iris = mix(mix(iris, kit.accent * .45, inside(.345 - r)), vec3(.09), inside(r - .182));
    vec3 paint = mix(vec3(.96, .96, .97), iris, inside(r - .4)) * mix(.73, 1., ramp(.52, .18, eye.y / 37.));
    paint = mix(paint, vec3(1.15), inside(length(g - vec2(.15, .17)) - .085) + .6 * inside(length(g + vec2(.15, .17)) - .045));

    float open = min(upperLid(eye.x) - eye.y - .6, lowerLid(eye.x) + eye.y);
    vec3 lid = eye.y > 0. || eye.x > 22. ? vec3(.13, .09, .08) : kit.color * vec3(.76, .63, .6);
    return mix(lid, paint, ramp(.6, 1.6, open));
}

Coat face(Kit kit)
{
    vec2 eye = vec2(abs(REST.x) - 44., REST.y - 149.);
    bool isSkin = piece(0.);
    bool isEye = piece(1.) || piece(2.);
    vec3 hair = vExtra.w > 4.5 ? kit.detail : vec3(.11, .06, .04);
    vec3 paint = isSkin ? skin(kit, REST.xy, eye) * relief(.5) : isEye ? eyeball(kit, eye) : hair;
    float ao = isEye ? 1. : mix(1., OCCLUSION, .55);

    // From below the underside of the nose shows, which would be a dark patch.
    float nose = ramp(56., 34., length(REST - vec3(0., 107., 118.))) * ramp(-.06, .12, normalize(vWorld - EYE).y);
    float rim = ramp(95., 60., REST.z); // on the nose it would be a scratch
    return isSkin ? Coat(paint, ao, 1. + nose, .12, .1 * kit.color.g, rim) : Coat(paint, ao, .15, .12, 0., 0.);
}
