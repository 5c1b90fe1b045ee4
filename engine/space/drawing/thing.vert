VARYING vec4 shade;
VARYING vec2 place;

void MAIN() {
    shade = vec4(COLOR.rgb * tint.rgb, 1.0) * tint.a;
    place = UV0;
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
}
