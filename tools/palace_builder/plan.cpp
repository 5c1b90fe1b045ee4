/*
 * Ties the JSON keys of a palace's plan to the fields of its records, and reads files for the
 * whole builder. Each Members method passes its keys and fields to records::Fields; Plan is the
 * outermost record, with rooms, their things and the pieces below it. The builder reads plans with
 * unknown keys refused, so a new field can be used in a plan only once it is named here.
 */
#include "tools/palace_builder/plan.h"
#include <QFile>

namespace tools {
void Answer::Members(records::Fields& f) {
    f("sound", sound);
    f("puffs", puffs);
    f("touch", touch);
    f("moves", moves);
}

void Thing::Members(records::Fields& f) {
    f("wall", wall);
    f("at", at);
    f("scale", scale);
    f("repeat", repeat);
    f("heading", heading);
    f("tilt", tilt);
    f("roll", roll);
    f("around", around);
    f("passable", passable);
    f("model", model);
    f("piece", piece);
    f("height", height);
    f("box", box);
    f("cylinder", cylinder);
    f("ball", ball);
    f("window", window);
    f("panes", panes);
    f("lathe", lathe);
    f("sides", sides);
    f("round", round);
    f("parts", parts);
    f("color", color);
    f("top", top);
    f("front", front);
    f("curtains", curtains);
    f("paint", paint);
    f("light", light);
    f("locus", locus);
    f("holder", holder);
    f("carries", carries);
    f("spot", spot);
    f("hangs", hangs);
    f("answer", answer);
}

void Entrance::Members(records::Fields& f) {
    f("from", from);
    f("wall", wall);
    f("color", color);
    f("along", along);
    f("own", own);
    f("heading", heading);
    f("reach", reach);
    f("lift", lift);
}

void RoomPlan::Members(records::Fields& f) {
    f("alias", alias);
    f("name", name);
    f("floor", floor);
    f("walls", walls);
    f("dado", dado);
    f("ceiling", ceiling);
    f("trim", trim);
    f("view", view);
    f("roof", roof);
    f("ambient", ambient);
    f("daylight", daylight);
    f("sunlight", sunlight);
    f("size", size);
    f("sun", sun);
    f("bevel", bevel);
    f("rise", rise);
    f("dadoHeight", dadoHeight);
    f("entrance", entrance);
    f("things", things);
}

void Plan::Members(records::Fields& f) {
    f("speed", speed);
    f("rooms", rooms);
    f("pieces", pieces);
}

// Reads the file whole. One that cannot be opened is an error that names its path, while an empty
// file gives empty bytes, so callers need to test for a file that may be absent.
QByteArray readFile(const QString& path) {
    QFile file(path);
    demand(file.open(QFile::ReadOnly), "cannot read " + path);
    return file.readAll();
}
}
