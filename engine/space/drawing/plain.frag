VARYING vec4 shade;
VARYING vec2 place;

void MAIN() {
    FRAGCOLOR = shade;
}
