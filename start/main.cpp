/*
 * Runs the app by the clock, as takeOver is left empty.
 */
#include "start/launch.h"

int main(int argc, char** argv) { return start::launch(argc, argv); }
