// palace-builder CONTENT NAME BUNDLES SERVED makes the palace CONTENT/palaces/NAME.json into the bundle BUNDLES/NAME, with
// NAME.qrc beside it, and into what the server hands out: SERVED/NAME.bundle, and SERVED/NAME/ROOM.jpg for each room.
#include <QBuffer>
#include <QCoreApplication>
#include <QCryptographicHash>
#include <QDir>
#include <QJsonArray>
#include <QJsonObject>
#include <QSaveFile>
#include <cstdio>
#include "engine/files/bundle_pack.h"
#include "tools/palace_builder/preview.h"
#include "tools/palace_builder/scene_tree.h"

namespace tools {
namespace {
// A file that stays as it is keeps its date, and nothing is built again for it.
void keep(const QString& path, const QByteArray& bytes) {
    if (QFile::exists(path) && readFile(path) == bytes) return;
    // QSaveFile makes no folders itself. It writes to a temporary file and puts that in place only
    // at commit, so a build that breaks off leaves the earlier file whole.
    QDir().mkpath(QFileInfo(path).path());
    QSaveFile file(path);
    demand(file.open(QFile::WriteOnly) && file.write(bytes) == bytes.size() && file.flush() && file.commit(), "cannot write " + path);
}

QByteArray encoded(const QImage& image, const char* format, int quality = -1) {
    QBuffer buffer;
    demand(buffer.open(QBuffer::WriteOnly) && image.save(&buffer, format, quality), QString("cannot write pictures as ") + format);
    return buffer.data();
}

template <class Record> Record readRecord(const QString& path) {
    return records::fromJsonText<Record>(readFile(path), records::UnknownKeys::Refuse);
}

// Of all that a room's light and preview depend on.
class Fingerprint {
public:
    // Hashes the memory of the value as it stands, which suits numbers and plain structs. A type
    // that holds strings, vectors or pointers needs an overload of its own, as Surface, Solids and
    // Locus have, or its print would follow addresses and differ from run to run.
    template <class Plain> void Add(const Plain& value) { hash.addData({reinterpret_cast<const char*>(&value), sizeof value}); }
    template <class T> void Add(const std::vector<T>& all) {
        for (const T& one : all) Add(one);
    }
    void Add(const QByteArray& bytes) { hash.addData(bytes); }
    // The line end keeps neighbouring texts apart: "ab" and "c" must not give the same print as
    // "a" and "bc".
    void Add(const QString& text) { hash.addData(text.toUtf8() + '\n'); }
    void Add(const Surface& s) { Add(s.frame), Add(s.outlines), Add(s.paint.text), Add(s.dado.value_or(Paint()).text), Add(s.dadoHeight); }
    void Add(const Solids& solids) { Add(solids.surfaces), Add(solids.facets), Add(solids.lamps); }
    // A locus holds no picture, so AddRoom adds the picture's bytes to the print separately.
    void Add(const Locus& locus) { Add(locus.PictureFoot()), Add(locus.Sinks()), Add(locus.size), Add(locus.holder); }
    void Add(const Room& room) {
        Add(room.solids), Add(room.loci), Add(room.start), Add(room.plan->sun);
        Add(std::vector{room.plan->ambient, room.plan->daylight, room.plan->sunlight});
    }
    QByteArray Result() const { return hash.result().toHex(); }

private:
    QCryptographicHash hash{QCryptographicHash::Sha1};
};

// Gathers the bundle in `files` and writes it out at the end. Only a room's baked files, its
// fingerprint and its preview go to disk earlier, because AddRoom uses them again in the next
// build.
class Builder {
public:
    Builder(const QString& content, const QString& name, const QString& bundles, const QString& served) :
        content(content), name(name), folder(bundles + '/' + name), served(served + '/' + name) {}

    void Build() {
        Plan plan = readRecord<Plan>(content + "/palaces/" + name + ".json");
        // merge leaves keys that are already there, so a piece in the palace's own plan wins over
        // a shared one of the same name.
        plan.pieces.merge(readRecord<Pieces>(content + "/palaces/pieces.json"));
        // Must come before RimsOfPictures, which walks through the items of `palace`.
        palace = Configured();
        const House house(plan, RimsOfPictures(), content + "/palaces/furniture");
        const QByteArray scene = records::scene::writeScene(sceneOf(house, plan, palace));
        records::scene::readScene(scene); // what the app would refuse fails the build
        files[asset::scene] = scene;

        for (size_t i = 0; i < house.rooms.size(); ++i) AddRoom(house.rooms[i], MovingIn(house, i)), AddAnswering(house.rooms[i]);
        for (const Passage& passage : house.passages) {
            // Each passage leads into a room of its own, so naming the leaves after that room
            // keeps them from overwriting each other.
            const Room& behind = house.rooms[passage.to.room];
            for (int sign : {-1, 1}) files[asset::leaf(behind, sign)] = shaded(passage.Leaf(sign)).Write();
            if (passage.IsLift()) files[asset::of(behind, "lift.mesh")] = shaded(passage.Platform()).Write();
        }
        AddShadow();
        files[asset::mixer] = readFile(content + "/mixer.json");
        files[asset::music] = readFile(content + "/palaces/sounds/" + name + ".mp3");
        for (const QString& sound : {asset::door, asset::placed, asset::lift}) files[sound] = readFile(content + "/palaces/" + sound);
        WriteBundle();
    }

private:
    records::MemoryPalaceData Configured() const {
        const QJsonValue configuration = records::parseJson(readFile(content + "/configuration.json"));
        for (auto& listed : records::fromJson<std::vector<records::MemoryPalaceData>>(configuration["m"]["p"]))
            if (listed.Alias == name) return listed;
        // main prints the palace's file name in front of this, which makes it a sentence.
        throw records::RecordException("is not in the configuration");
    }

    // How much of each picture is empty below what it shows.
    Rims RimsOfPictures() const {
        Rims rims;
        for (const auto& room : palace.Rooms)
            for (const auto& item : room.Items) {
                // The rows are read as QRgb below, which only holds for a 32-bit format. A picture
                // that cannot be read has a height of 0 and gets no rim.
                const QImage picture = QImage::fromData(readFile(content + '/' + item.IconUrl)).convertToFormat(QImage::Format_ARGB32);
                const auto isEmpty = [&](int row) {
                    const auto* line = reinterpret_cast<const QRgb*>(picture.constScanLine(row));
                    return std::all_of(line, line + picture.width(), [](QRgb dot) { return qAlpha(dot) < 100; });
                };
                // Counts down from the bottom row to the first that shows something. With 200 rows
                // of which the last 30 are empty, `filled` ends at 170 and the rim is 0.15; at a
                // width of 0.78 Locus::Sinks makes that 0.117. A wholly empty picture gets no
                // entry.
                int filled = picture.height();
                while (filled > 0 && isEmpty(filled - 1)) --filled;
                if (filled > 0) rims[item.Alias] = 1 - float(filled) / float(picture.height());
            }
        return rims;
    }

    // All that moves in it.
    static Solids MovingIn(const House& house, int room) {
        Solids moving;
        for (const Answering& one : house.rooms[room].answering) moving.Add(one.solids, one.frame);
        for (const Passage& passage : house.passages)
            for (const Passage::Side* side : {&passage.from, &passage.to}) {
                // An ordinary door is seen from both of its rooms, but a lift has its leaves only
                // on the side it starts from, as in Passage::Hinged.
                if (side->room != room || (passage.IsLift() && side == &passage.to)) continue;
                const float half = (passage.IsLift() ? liftWidth : doorWidth) / 2;
                // A leaf is built around its hinge, so it is moved to the edge of the opening: x
                // is -0.6 and 0.6 for a door, -0.75 and 0.75 for a lift. The negative z sets it
                // back, away from the room.
                for (int sign : {-1, 1}) moving.Add(passage.Leaf(sign), side->frame.Moved({sign * half, 0, -0.05f}));
            }
        return moving;
    }

    // Light takes seconds, so a room that has not changed keeps what it has.
    void AddRoom(const Room& room, const Solids& moving) {
        Fingerprint print;
        print.Add(program), print.Add(room), print.Add(moving);
        std::vector<QImage> pictures;
        for (const Locus& locus : room.loci) {
            const auto& item = configured(palace, room, locus);
            // The bytes go into the bundle and the print at once. `pictures` gets one entry for
            // each locus, in the order of room.loci.
            print.Add(files[asset::picture(item)] = readFile(content + '/' + item.IconUrl));
            pictures.push_back(QImage::fromData(files[asset::picture(item)]));
            demand(!pictures.back().isNull(), item.IconUrl + " is no picture");
            if (!locus.holder.Extent().IsEmpty()) files[asset::holder(locus)] = shaded(locus.holder).Write();
        }

        const QString shell = asset::of(room, "shell.mesh"), furniture = asset::of(room, "furniture.mesh"),
                      light = asset::of(room, "light.jpg");
        // The fingerprint lies in the bundle's folder but never enters `files`, so neither the
        // manifest nor the bundle names it.
        const QString printFile = folder + '/' + asset::of(room, "fingerprint"), previewFile = served + '/' + room.plan->alias + ".jpg";
        if (!QFile::exists(printFile) || !QFile::exists(previewFile) || readFile(printFile) != print.Result()) {
            // The old print goes first and the new one is written last. If baking fails in
            // between, there is no print, and the next build bakes the room again instead of
            // taking half-finished files for good ones.
            QFile::remove(printFile);
            const BakedRoom baked = bake(room);
            keep(folder + '/' + shell, baked.shell.Write());
            keep(folder + '/' + furniture, baked.furniture.Write());
            keep(folder + '/' + light, encoded(baked.picture, "jpeg", 93));
            keep(previewFile, encoded(preview(room, baked, moving, pictures), "jpeg", 91));
            keep(printFile, print.Result());
        }
        // Baked now or earlier, the files are read back from the folder, so both ways go on alike.
        for (const QString& file : {shell, furniture, light}) files[file] = readFile(folder + '/' + file);
    }

    void AddAnswering(const Room& room) {
        for (size_t i = 0; i < room.answering.size(); ++i) {
            const auto& [frame, solids, answer] = room.answering[i];
            const QString sound = asset::sound(answer->sound);
            // Things that share a sound share its key, so it is packed once.
            files[sound] = readFile(content + "/palaces/" + sound);
            if (!solids.Extent().IsEmpty()) files[asset::answering(room, i, ".mesh")] = shaded(solids).Write();
            if (!answer->puffs.isEmpty()) files[asset::answering(room, i, ".png")] = SoftDisc(QColor(answer->puffs), 255);
        }
    }

    static QByteArray SoftDisc(QColor color, int alpha) {
        constexpr int side = 32;
        QImage disc(side, side, QImage::Format_ARGB32);
        for (int n = 0; n < side * side; ++n) {
            // The half moves from a pixel's corner to its middle. The outermost pixels lie 15.5
            // from the centre, which over 15 is more than 1 and is cut to 1, so the rim is fully
            // clear. Half-way out, an alpha of 110 falls to 61.
            const float out = std::min(1.f, std::hypot(n % side - side / 2 + 0.5f, n / side - side / 2 + 0.5f) / (side / 2 - 1));
            color.setAlpha(alpha * (1 - out * out) * (1 - out * out));
            disc.setPixel(n % side, n / side, color.rgba());
        }
        return encoded(disc, "png");
    }

    // What lies under an item that is 1 wide.
    void AddShadow() {
        files[asset::shadowPicture] = SoftDisc(Qt::black, 110);
        Mesh mesh{.indices = {0, 2, 1, 0, 3, 2}};
        // The unit square becomes 0.8 wide, from -0.4 to 0.4 around the foot, and its own corners
        // serve as texture coordinates.
        for (Vec p : rectangle(0, 0, 1, 1)) mesh.corners.push_back({{0.8f * p.x - 0.4f, 0, 0.8f * p.y - 0.4f}, {1, 1, 1}, {p.x, p.y}});
        files[asset::shadowMesh] = mesh.Write();
    }

    void WriteBundle() {
        QJsonArray assets;
        // Runs before the manifest is added, so the manifest does not list itself, though the loop
        // below packs it too.
        for (const auto& [file, bytes] : files) assets.append(file);
        files["manifest.json"] = records::printJson(QJsonObject{{"assets", assets}, {"scenes", QJsonArray{asset::scene}}}).toUtf8();
        QCborMap packed;
        QString resources = "<RCC><qresource prefix=\"/bundles\">\n";
        for (const auto& [file, bytes] : files) {
            keep(folder + '/' + file, bytes);
            packed.insert(file, bytes);
            resources += "<file>" + name + '/' + file + "</file>\n";
        }
        keep(folder + ".qrc", (resources + "</qresource></RCC>\n").toUtf8());
        keep(served + ".bundle", bundle_pack::pack(packed));
    }

    const QString content, name, folder, served;
    // Part of each room's fingerprint: when the builder itself changes, all rooms are baked anew.
    const QByteArray program = readFile(QCoreApplication::applicationFilePath());
    records::MemoryPalaceData palace;
    std::map<QString, QByteArray> files;
};
}
}

int main(int count, char** arguments) {
    // Must exist before Builder, whose `program` asks it for the path of the executable.
    const QCoreApplication application(count, arguments);
    // The program's own name counts as the first of the five. Wrong use returns 2, a failed build
    // 1.
    if (count != 5) return std::fputs("palace-builder CONTENT NAME BUNDLES SERVED\n", stderr), 2;
    try {
        tools::Builder(arguments[1], arguments[2], arguments[3], arguments[4]).Build();
    } catch (const std::exception& fault) { return std::fprintf(stderr, "palaces/%s.json: %s\n", arguments[2], fault.what()), 1; }
}
