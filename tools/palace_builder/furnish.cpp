/*
 * Turns the things listed in a room's plan into solids, fences and loci. Each thing is made around
 * its own foot, with its parts made by the same method one level deeper, and is then set down at
 * its places. The loci are gathered on the way and get their height last, by rays cast down onto
 * the room's solids. So the floor and walls must already be there when furnish runs.
 */
#include "tools/palace_builder/house.h"
#include "tools/palace_builder/rays.h"

namespace tools {
namespace {
// Makes things, each around its own foot.
class Joiner {
public:
    Joiner(const RoomPlan& room, const Pieces& pieces, const QString& folder) : room(room), pieces(pieces), folder(folder) {}

    // `given` are the paints that "$1", "$2", ... stand for.
    Solids Make(const Thing& thing, const std::vector<QString>& given = {}, int depth = 0) const {
        // A piece may name other pieces, and one that leads back to itself would never end. Depth
        // starts at 0, so 7 is the deepest level that passes.
        demand(depth < 8, "has a piece that holds itself");
        const auto filled = [&](QString text) {
            for (size_t i = 0; i < given.size(); ++i) text.replace('$' + QString::number(i + 1), given[i]);
            return text;
        };
        const Paint color(filled(thing.color.isEmpty() ? room.trim : thing.color));
        const auto orColor = [&](const QString& text) { return text.isEmpty() ? color : Paint(filled(text)); };
        // Filled in before they are handed down, since a part sees only one list: where a piece is
        // given "$2" as its first paint, "$1" inside it means the caller's second.
        std::vector<QString> paints;
        for (const QString& paint : thing.paint) paints.push_back(filled(paint));

        Solids made;
        // Only tilt, roll and scale go in here. Position and heading come from PlacesOf, outside
        // of this frame.
        const Frame frame = Frame().Turned(0, thing.tilt, thing.roll).Scaled(vecOf(thing.scale, numberOf(thing.scale, 0, 1)));
        if (!thing.model.isEmpty()) made.AddModel(frame.Scaled(Vec{1, 1, 1} * thing.height), folder + '/' + thing.model + ".obj", paints);
        if (!thing.box.empty()) made.AddBox(frame, vecOf(thing.box), color, orColor(thing.top), orColor(thing.front));
        if (!thing.lathe.empty()) made.AddLathe(frame, thing.lathe, thing.sides, color);
        if (const Vec c = vecOf(thing.cylinder); c.x > 0)
            made.AddLathe(frame, {{0, 0}, {c.x, 0}, {c.x, c.y}, {0, c.y}}, thing.sides, color);
        // Ball has a radius of 1, so the scale is the radius. With 12 sides there are 6 bands of
        // 30 degrees, the same angle as each side.
        if (!thing.ball.empty()) made.AddLathe(frame.Scaled(vecOf(thing.ball, thing.ball[0])), Ball(thing.sides / 2), thing.sides, color);
        if (!thing.window.empty()) AddWindow(made, thing, color, Paint("glowing " + (thing.front.isEmpty() ? room.view : thing.front)));
        // Must stay ahead of the parts, which would shift the middle. A thing with no shape of its
        // own has its lamp at the foot.
        if (thing.light > 0) made.lamps.push_back({made.Extent().IsEmpty() ? Vec() : made.Extent().Middle(), color.Color() * thing.light});

        for (const Thing& part : thing.piece.isEmpty() ? thing.parts : Piece(thing.piece)) {
            // A thing without paints hands on those it was given.
            const Solids one = Make(part, paints.empty() ? given : paints, depth + 1);
            Solids all;
            for (const Frame& place : PlacesOf(part)) all.Add(one, place);
            AddStretched(made, all, frame);
        }
        return made;
    }

    // The copies turn about the origin together with their wall, then step along the turned axes.
    // The heading comes last, so it turns each copy but not the row. With 4 around and a repeat of
    // 3 there are 12 places, at turns of 0, 90, 180 and 270 degrees; a count of zero gives none.
    std::vector<Frame> PlacesOf(const Thing& thing) const {
        const Frame base = thing.wall.isEmpty() ? Frame() : wallNamed(room, thing.wall);
        const Vec step{numberOf(thing.repeat, 1), numberOf(thing.repeat, 2), numberOf(thing.repeat, 3)};
        std::vector<Frame> places;
        for (int turn = 0; turn < thing.around; ++turn)
            for (int i = 0; i < numberOf(thing.repeat, 0, 1); ++i)
                places.push_back(
                    (Frame().Turned(360.f * turn / thing.around) * base).Moved(vecOf(thing.at) + step * i).Turned(thing.heading));
        return places;
    }

private:
    const std::vector<Thing>& Piece(const QString& name) const {
        demand(pieces.contains(name), "there is no piece \"" + name + '"');
        return pieces.at(name);
    }

    // A surface's frame stays in metres, so its outlines take the stretch.
    static void AddStretched(Solids& to, const Solids& parts, const Frame& frame) {
        const size_t first = to.surfaces.size();
        to.Add(parts, frame);
        for (size_t i = first; i < to.surfaces.size(); ++i) {
            // The axes' lengths move into the corners, and each point stays where it was: with
            // axes of length 2 and 0.5 the corner (1, 2) becomes (2, 1). Frame::Inside and the
            // tests on facing need axes of length 1.
            Frame& own = to.surfaces[i].frame;
            for (Outline& outline : to.surfaces[i].outlines)
                for (Vec& corner : outline) corner = corner * Vec{own.x.Length(), own.y.Length(), 0};
            own = {own.origin, own.x.Unit(), own.y.Unit(), own.z.Unit()};
        }
    }

    // Pairs of radius and height from pole to pole, lifted by 1 so that the ball rests on its
    // foot. Four bands give the heights 0, 0.29, 1, 1.71 and 2.
    static std::vector<Numbers> Ball(int bands) {
        std::vector<Numbers> rings;
        for (int i = 0; i <= bands; ++i) rings.push_back({std::sin(radians(180.f * i / bands)), 1 - std::cos(radians(180.f * i / bands))});
        return rings;
    }

    static void AddWindow(Solids& to, const Thing& thing, const Paint& wood, const Paint& view) {
        const float width = numberOf(thing.window, 0), height = numberOf(thing.window, 1, width), half = width / 2;
        const auto bar = [&](Vec foot, Vec size) { to.AddBox(Frame{foot + Vec{0, 0, size.z / 2}}, size, wood); };
        Outline glass = rectangle(-half, 0, half, height);
        if (thing.round) {
            constexpr int sides = 24;
            glass.clear();
            for (int i = 0; i < sides; ++i) glass.push_back(Frame{{0, half, 0}}.Turned(0, 0, 360.f * i / sides)({half, 0, 0}));
            const std::vector<Numbers> rim{{half + 0.09f, 0}, {half + 0.08f, 0.07f}, {half, 0.08f}, {half - 0.02f, 0.03f}};
            // The tilt points the lathe's axis out of the wall, so the profile's heights are
            // distances into the room.
            to.AddLathe(Frame{{0, half, 0}}.Turned(0, 90), rim, sides, wood);
        } else {
            for (float sign : {-1, 1}) bar({sign * half, 0, 0}, {0.08f, height, 0.08f});
            bar({0, height, 0}, {width + 0.14f, 0.08f, 0.09f});
            bar({0, -0.06f, 0}, {width + 0.2f, 0.06f, 0.14f});
        }
        // The wall is not cut. The pane stands 3.5 cm in front of it, and the bars are deeper than
        // that, so they show.
        to.surfaces.push_back({.frame = {{0, 0, 0.035f}}, .outlines = {glass}, .paint = view, .isOpening = true});
        const int across = numberOf(thing.panes, 0, 1), up = numberOf(thing.panes, 1, 1);
        // Bars go only between panes, so a single pane has none. A width of 1.2 with three panes
        // puts them at -0.2 and 0.2.
        for (int i = 1; i < across; ++i) bar({width * i / across - half, 0, 0}, {0.04f, height, 0.065f});
        for (int i = 1; i < up; ++i) bar({0, height * i / up - 0.02f, 0}, {width, 0.04f, 0.06f});
        if (thing.curtains.isEmpty()) return;

        // Folds that are gathered to the side, under a pelmet.
        const float drop = height + 0.4f;
        for (float sign : {-1, 1})
            for (int fold = 0; fold < 3; ++fold) {
                // Each fold leans in 5.5 cm more than the last over the whole drop. The y axis is
                // skewed, not turned, so the rings stay level.
                const Frame hanging{{sign * (half + 0.16f), -0.3f, 0.13f}, {1, 0, 0}, {-sign * fold * 0.055f / drop, 1, 0}};
                to.AddLathe(hanging.Moved({-sign * fold * 0.07f, 0, 0}),
                            {{0.06f, 0}, {0.04f, drop * 0.3f}, {0.07f, drop * 0.65f}, {0.075f, drop}}, 6, thing.curtains);
            }
        // The folds end 0.1 above the window, and the pelmet spans 0.04 to 0.2 there, so it hides
        // their tops.
        to.AddBox(Frame{{0, height + 0.04f, 0.12f}}, {width + 0.56f, 0.16f, 0.24f}, thing.curtains);
    }

    const RoomPlan& room;
    const Pieces& pieces;
    QString folder;
};

// "ALIAS SIZE"
Locus locusNamed(const QString& text) {
    // An unknown or absent size has the index -1, so adding one gives 1 to 4 for real sizes and 0
    // for the rest.
    Locus locus{text.section(' ', 0, 0), int(QStringList{"S", "M", "L", "XL"}.indexOf(text.section(' ', 1))) + 1};
    demand(locus.size > 0, "the locus \"" + text + "\" wants a size: S, M, L or XL");
    return locus;
}

// Keeps x and z and finds the highest surface below, as each hit shortens the next ray. Starting 2
// cm higher lets a surface at the point's own height count. From 1 down to a top at 0.8 the fall
// is 0.22, and 1 + 0.02 - 0.22 gives 0.8.
Vec dropped(Vec from, const Rays& rays, const QString& alias) {
    constexpr float farthest = 10, above = 0.02f;
    float fall = farthest;
    for (float aside : {0.f, -0.03f, 0.03f}) // one ray alone may slip between two slats
        if (const auto hit = rays.First(from + Vec{aside, above, aside}, {0, -1, 0}, fall)) fall = hit->distance;
    demand(fall < farthest, "nothing lies under " + alias);
    return from + Vec{0, above - fall, 0};
}

// The sides of boxes that lie against a wall, the floor or a flat ceiling.
void leaveOutHiddenSides(Room& room) {
    const auto walls = wallsOf(*room.plan);
    const float top = room.plan->roof.isEmpty() ? vecOf(room.plan->size).y : HUGE_VALF;
    std::erase_if(room.solids.surfaces, [&](const Surface& surface) {
        const Vec at = surface.frame(boundsOf(surface.outlines).Middle()), facing = surface.frame.z;
        // A wall's z points into the room, so a side pressed against it has the opposite z. The
        // walls themselves face inwards and are kept.
        const auto against = [&](const Wall& wall) { return facing.Dot(wall.frame.z) < -0.99f && wall.frame.Inside(at).z < 0.005f; };
        return (facing.y < -0.99f && std::abs(at.y) < 0.005f) || (facing.y > 0.99f && at.y > top - 0.005f) ||
               std::ranges::any_of(walls, against);
    });
}
}

void furnish(Room& room, const Pieces& pieces, const Rims& rims, const QString& furnitureFolder) {
    constexpr float step = 0.2f, headroom = 1.8f;
    const Joiner joiner(*room.plan, pieces, furnitureFolder);
    for (const Thing& thing : room.plan->things) {
        const Solids made = joiner.Make(thing);
        const Bounds extent = made.Extent();
        const auto places = joiner.PlacesOf(thing);
        for (const Frame& place : places) {
            // Things that answer stay out of room.solids, so the rays below miss them and no locus
            // comes to rest on one.
            thing.answer ? room.answering.push_back({place, made, &*thing.answer}) : room.solids.Add(made, place);
            const bool inTheWay = place(extent.high).y > step && place(extent.low).y < headroom && thing.window.empty();
            if (!extent.IsEmpty() && inTheWay && !thing.passable) room.fences.push_back({place, extent});
        }
        if (thing.locus.isEmpty()) continue;

        Locus locus = locusNamed(thing.locus);
        demand(!places.empty(), locus.alias + " has no place");
        // Only the first place gets the locus, on top of the thing unless a spot is given in the
        // thing's own axes.
        locus.foot = places[0](!thing.spot.empty() ? vecOf(thing.spot) : Vec{0, extent.IsEmpty() ? 0 : extent.high.y, 0});
        locus.heading = places[0].Heading();
        locus.hangs = thing.hangs;
        if (!thing.holder.isEmpty()) {
            locus.holder = joiner.Make({.piece = thing.holder});
            locus.holderHeight = dropped({0, locus.holder.Extent().high.y, 0}, Rays(locus.holder.Triangles()), locus.alias).y;
        }
        room.loci.push_back(locus);
        // Goes directly behind its carrier, which the last loop relies on.
        if (!thing.carries.isEmpty()) room.loci.emplace_back(locusNamed(thing.carries)).carrier = locus.alias;
    }
    for (Locus& locus : room.loci)
        if (rims.contains(locus.alias)) locus.rim = rims.at(locus.alias);
    leaveOutHiddenSides(room);

    // Built after all things are in, so a locus may rest on one that is listed after its own.
    const Rays rays(room.solids.Triangles());
    for (Locus& locus : room.loci) {
        if (!locus.carrier.isEmpty()) {
            // The carrier is the entry before this one, and its foot is already final because the
            // loop runs front to back. Sorting room.loci or inserting between the two would break
            // this.
            const Locus& carrier = (&locus)[-1];
            locus.foot = carrier.PictureFoot() + Vec{0, carrier.Width() * 0.72f - carrier.Sinks(), 0};
        } else if (!locus.hangs) {
            locus.foot = dropped(locus.foot, rays, locus.alias);
        }
    }
}
}
