// The rules of the house that no compiler holds, checked on every source file.
#include <gmock/gmock.h>
#include <QDir>
#include <QDirIterator>
#include <QRegularExpression>
#include <deque>
#include <map>

namespace {
const QDir sources(QUORVIA_SOURCES);

// Takes a path relative to the sources; an absolute one goes through filePath unchanged. A file
// that cannot be opened fails the test without stopping it, and reads as empty.
QString textOf(const QString& file) {
    QFile source(sources.filePath(file));
    EXPECT_TRUE(source.open(QFile::ReadOnly)) << file.toStdString();
    return QString::fromUtf8(source.readAll());
}

// The paths are relative to the root, so their first section is the folder, on which the rules
// below rely. Files directly in the root are not listed.
QStringList sourceFiles() {
    QStringList files;
    for (auto& top : sources.entryList(QDir::Dirs | QDir::NoDotAndDotDot)) {
        if (top.startsWith("build") || top == "cmake") continue;
        QDirIterator below(sources.filePath(top), {"*.h", "*.cpp"}, QDir::Files, QDirIterator::Subdirectories);
        while (below.hasNext()) files << sources.relativeFilePath(below.next());
    }
    return files;
}

bool isTest(const QString& file) { return file.startsWith("tests/") || file.endsWith("_test.cpp"); }

bool isOfTheApp(const QString& file) { return !isTest(file) && !file.endsWith("_bench.cpp"); }

struct Uses {
    QStringList always, inTests;
};

// The folders of CMakeLists.txt, which the build has written down as "folder : uses : what its tests use, too".
const QMap<QString, Uses>& folders() {
    // Read once, at the first call. A line "a : b c : d" gives a the lists {b, c} and {d}. A
    // missing part gives an empty list, but the first must hold a name.
    static const auto table = [] {
        QMap<QString, Uses> read;
        for (auto& line : textOf(FOLDER_USES).split('\n', Qt::SkipEmptyParts)) {
            const auto words = [&](int part) { return line.section(':', part, part).split(' ', Qt::SkipEmptyParts); };
            read[words(0).first()] = {words(1), words(2)};
        }
        return read;
    }();
    return table;
}

// Follows the uses of uses. The added '/' keeps "ui" from covering "ui_kit/b.h", and a use may be
// narrower than a folder: "framework/core" covers framework/core/enum_name.h but not
// framework/module.h. A circle in the table could let the recursion run without end.
bool reaches(const QString& used, const QString& header) {
    if (header == used || header.startsWith(used + '/')) return true;
    return std::ranges::any_of(folders().value(used).always, [&](auto& further) { return reaches(further, header); });
}

// A folder reaches itself first, so its own files pass. App code stops there; tests and benchmarks
// may also use tests/support/ and what the folder lists for its tests, with what that reaches in
// turn.
bool mayUse(const QString& includer, const QString& path) {
    const auto folder = includer.section('/', 0, 0);
    if (folder == "tests" || reaches(folder, path)) return true;
    if (isOfTheApp(includer)) return false;
    return path.startsWith("tests/support/") ||
           std::ranges::any_of(folders().value(folder).inTests, [&](auto& used) { return reaches(used, path); });
}

// The "/.." takes the includer's file name away: "../ui/view/b.h" in accounts/a.cpp becomes
// accounts/a.cpp/../../ui/view/b.h and so ui/view/b.h. A header that neither starts with a dot nor
// exists beside the includer counts from the root.
QString pathOf(const QString& header, const QString& includer) {
    auto beside = QDir::cleanPath(includer + "/../" + header);
    return header.startsWith('.') || sources.exists(beside) ? beside : QDir::cleanPath(header);
}

// The slash is required so that a library header such as <map> is not taken for ours, even if a
// folder had its name.
bool isOurs(const QString& path) {
    return path.startsWith("tests/") || (path.contains('/') && folders().contains(path.section('/', 0, 0)));
}

bool isPrivateToAnother(const QString& path, const QString& includer) {
    static const QRegularExpression room("(^|/)(internal|view)/");
    // Keeps what stands before the room, with its slash: for ui/screens/internal/b.h the includer
    // has to lie under ui/screens/. In engine_layer/view.h there is no room, as view must be a
    // folder.
    return path.contains(room) && !includer.startsWith(path.left(path.indexOf(room) + 1));
}

bool isQtBeyondCore(const QString& header) {
    // Lower-case names need the .h, or <queue> would pass for Qt. What belongs to Core is decided
    // by a look into the folder of its headers: QString is there, QColor is not.
    static const QRegularExpression ofQt(R"(^(Q\w+(/.*)?|(private/|qpa/)?q\w+\.h)$)");
    static const QDir core(QT_CORE_HEADERS);
    return header.contains(ofQt) && !header.startsWith("QtCore/") && !core.exists(header);
}

// The rule that a line of a file breaks, if any.
std::string ruleBrokenBy(const QString& file, const QString& line) {
    // Anchored to the start of the line, so that the includes quoted in the cases below do not
    // count when this file itself is checked.
    static const QRegularExpression include(R"(^\s*#\s*include\s*[<"]([^>"]+))");
    // Namespaces are not indented, so this is every one outside a function. In a unity build it reaches the files that follow.
    if (line.startsWith("using namespace") && !isTest(file)) return "no `using namespace` at file level";

    auto header = include.match(line).captured(1);
    if (header.isEmpty()) return {};
    auto path = pathOf(header, file);
    if (isOurs(path) && !mayUse(file, path))
        return QString("CMakeLists.txt does not let %1 use %2").arg(file.section('/', 0, 0), path.section('/', 0, 0)).toStdString();
    if (isOurs(path) && isPrivateToAnother(path, file)) return "nobody includes another folder's internal/ or view/";
    bool mayUseAllOfQt = file.startsWith("engine/") || file.startsWith("tools/") || isTest(file) || file.endsWith("_bench.cpp");
    if (isQtBeyondCore(header) && !mayUseAllOfQt) return "Qt beyond Core belongs in engine/";
    return {};
}

TEST(HouseRules, HoldInEveryFile) {
    auto files = sourceFiles();
    // Without this, a wrong path to the sources could list nothing, and the loop would pass
    // without a check.
    ASSERT_TRUE(files.contains("framework/module.h"));
    for (auto& file : files) {
        EXPECT_TRUE(isOurs(file)) << file.toStdString() << " lies in no folder of CMakeLists.txt";
        int number = 0;
        for (auto& line : textOf(file).split('\n')) {
            ++number;
            auto rule = ruleBrokenBy(file, line);
            if (!rule.empty()) ADD_FAILURE_AT(qPrintable(file), number) << rule << ": " << line.toStdString();
        }
    }
}

TEST(HouseRules, TellRightFromWrong) {
    struct Case {
        const char* file;
        const char* line;
        bool isWrong;
    };
    // The files are made up; what counts is their folder and ending. So learning/test_scores.h is
    // no test, whatever its name says.
    const Case cases[] = {
        {"ui/screens/a.cpp", R"(#include "ui/screens/internal/b.h")", false},
        {"ui/popups/a.cpp", R"(#include "ui/popups/internal/b.h")", false},
        {"ui/popups/a.cpp", R"(#include "ui/screens/internal/b.h")", true},
        {"accounts/a.cpp", R"(#include "ui/screens/b.h")", false},
        {"accounts/a.cpp", R"(#include "engine_layer/view.h")", false},
        {"accounts/a.cpp", R"(#include "ui/screens/internal/b.h")", true},
        {"accounts/a.cpp", R"(#include "../ui/view/b.h")", true},
        {"accounts/a_test.cpp", R"(#include "ui/view/b.h")", true},
        {"engine_layer/a.cpp", R"(#include "framework/core/internal/b.h")", true},
        {"learning/a.cpp", R"(#include "services/b.h")", false},
        {"learning/a.cpp", R"(#include "lesson_screens/b.h")", true},
        {"learning/a.cpp", R"(#include "../palace/b.h")", true},
        {"learning/a.cpp", "#include <palace/b.h>", true},
        {"engine/a.cpp", R"(#include "engine_layer/b.h")", true},
        {"learning/a.cpp", R"(#include "backend/b.h")", true},
        {"accounts/a_test.cpp", R"(#include "backend/b.h")", false},
        {"accounts/a_test.cpp", R"(#include "start/b.h")", true},
        {"learning/a.cpp", R"(#include "tests/support/b.h")", true},
        {"learning/a_bench.cpp", R"(#include "tests/support/b.h")", false},
        {"learning/test_scores.h", R"(#include "tests/support/b.h")", true},
        {"backend/a.cpp", R"(#include "framework/core/enum_name.h")", false},
        {"backend/a.cpp", R"(#include "framework/module.h")", true},
        {"tests/journeys/a_test.cpp", R"(#include "start/b.h")", false},
        {"ui/a.h", "#include <QString>", false},
        {"ui/a.h", "#include <QtCore/qmath.h>", false},
        {"ui/a.h", "#include <queue>", false},
        {"ui/a.h", "#include <QColor>", true},
        {"ui/a.h", "#include <qcolor.h>", true},
        {"ui/a.h", "#include <QtNetwork/QNetworkReply>", true},
        {"engine/a.cpp", "#include <QQuickItem>", false},
        {"ui/a_test.cpp", "#include <QQuickItem>", false},
        {"ui/a_bench.cpp", "#include <QQuickItem>", false},
        {"ui/a.cpp", "using namespace std::literals;", true},
        {"ui/a.cpp", "    using namespace std::literals;", false},
        {"ui/a_test.cpp", "using namespace ui;", false},
    };
    // Compares whether a rule is broken, not which one, so a case can also hold for another reason
    // than the one it was written for.
    for (auto& [file, line, isWrong] : cases) EXPECT_EQ(!ruleBrokenBy(file, line).empty(), isWrong) << file << ": " << line;
}

// So each can be understood with those below it alone.
TEST(HouseRules, TheEnginesFoldersUseEachOtherInNoCircle) {
    static const QRegularExpression include(R"re(#include "engine/(\w+)/)re");
    std::map<QString, QSet<QString>> uses;
    for (auto& file : sourceFiles()) {
        // For a file directly in engine/ the second section is its name, which the dot gives away.
        const auto folder = file.section('/', 1, 1);
        if (!file.startsWith("engine/") || folder.contains('.') || !isOfTheApp(file)) continue;
        for (const auto& used : include.globalMatch(textOf(file)))
            if (used.captured(1) != folder) uses[folder] << used.captured(1);
    }
    // Proves that includes were found; an empty map would pass the rest.
    ASSERT_TRUE(uses["canvas"].contains("scene"));
    // A folder without uses is no key of the map, so it counts as understood from the start. If
    // canvas uses scene and scene uses nothing, canvas can go in the first round, and what uses
    // only canvas can follow.
    const auto isUnderstood = [&](auto& folder) {
        return std::ranges::none_of(folder.second, [&](auto& used) { return uses.contains(used); });
    };
    // Ends when a round takes nothing away. What is left is held in by a circle.
    while (std::erase_if(uses, isUnderstood) > 0) {}
    for (auto& [folder, used] : uses)
        ADD_FAILURE() << folder.toStdString() << " is in a circle, or uses one: " << used.values().join(' ').toStdString();
}

// What a file reaches through its includes, ours and the libraries'. It sees every line, whatever an #if says.
class Includes {
public:
    using File = int; // its place in `files`
    static constexpr File none = -1;

    Includes() {
        // The order is that of the search, and the first hit counts. The folders of the Qt modules
        // are added as well as their parent, so both <QColor> and <QtGui/QColor> are found.
        folders << sources.path();
        for (auto& module : QDir(QT_HEADERS).entryList(QDir::Dirs | QDir::NoDotAndDotDot)) folders << QT_HEADERS "/" + module;
        folders << QT_HEADERS << QString(SYSTEM_HEADERS).split(':');
    }

    // Gives a path its number, the same at each call. The file is not read yet: that waits until
    // IncludedBy asks.
    File At(const QString& path) {
        auto known = places.constFind(path);
        if (known != places.constEnd()) return *known;
        files.push_back({path});
        return *places.insert(path, File(files.size() - 1));
    }

    // Where `#include <header>` leads. One that only points on, as <QString> does, counts as the file behind it.
    File Home(const QString& header) {
        auto file = Find(header, {});
        // QString holds just an include of qstring.h. Another header may bring in qstring.h
        // directly, and the class is known then too, so the comparison goes by qstring.h.
        if (file == none || !header.startsWith('Q')) return file;
        auto& behind = IncludedBy(file);
        return behind.empty() ? file : behind.front();
    }

    std::vector<bool> ReachedFrom(File file) {
        // Grows with the numbers met, so it can end up shorter than `files`; a caller has to check
        // the size before looking up a file.
        std::vector<bool> reached;
        for (std::vector<File> left{file}; !left.empty();) {
            auto next = left.back();
            left.pop_back();
            if (next >= std::ssize(reached)) reached.resize(next + 1);
            // Headers can include each other in a circle, so a file that is marked is not opened
            // up again.
            if (reached[next]) continue;
            reached[next] = true;
            for (auto included : IncludedBy(next)) left.push_back(included);
        }
        return reached;
    }

private:
    struct Entry {
        QString path;
        // Unset until the file has been read; an empty list means that it was read and includes
        // nothing that was found.
        std::optional<std::vector<File>> included;
    };

    File Find(const QString& header, const QString& includer) {
        auto beside = QDir::cleanPath(includer + "/../" + header);
        // This answer depends on the includer, so it must not go into `homes`, which knows a
        // header by its text alone.
        if (!includer.isEmpty() && QFileInfo(beside).isFile()) return At(beside);
        auto known = homes.constFind(header);
        if (known != homes.constEnd()) return *known;
        auto holds = [&](const QString& folder) { return QFileInfo(folder + '/' + header).isFile(); };
        auto folder = std::ranges::find_if(folders, holds);
        return *homes.insert(header, folder == folders.end() ? none : At(QDir::cleanPath(*folder + '/' + header)));
    }

    const std::vector<File>& IncludedBy(File file) {
        // A file is read once. The reference stays valid when later calls add files, since
        // push_back on a deque leaves the elements where they are.
        if (files[file].included) return *files[file].included;
        static const QRegularExpression include(R"(^\s*#\s*include\s*[<"]([^>"]+))");
        QFile source(files[file].path);
        EXPECT_TRUE(source.open(QFile::ReadOnly)) << source.fileName().toStdString();
        std::vector<File> found;
        while (!source.atEnd()) {
            auto line = source.readLine();
            if (!line.contains('#') || !line.contains("include")) continue;
            auto match = include.match(line);
            if (auto home = match.hasMatch() ? Find(match.captured(1), source.fileName()) : none; home != none) found.push_back(home);
        }
        return files[file].included.emplace(found);
    }

    QStringList folders;
    std::deque<Entry> files;
    QHash<QString, File> places, homes;
};

// Sources are compiled in batches, and tests with a precompiled header, so that a forgotten include shows only when a batch is
// cut anew. Of the standard library, these are the names that were forgotten most. The preset `alone` compiles each file by itself.
TEST(HouseRules, EveryFileIncludesWhatItNames) {
    const QMap<QString, QString> standard{{"accumulate", "numeric"},
                                          {"array", "array"},
                                          {"atomic", "atomic"},
                                          {"cerr", "iostream"},
                                          {"clamp", "algorithm"},
                                          {"cout", "iostream"},
                                          {"deque", "deque"},
                                          {"function", "functional"},
                                          {"map", "map"},
                                          {"mt19937", "random"},
                                          {"mutex", "mutex"},
                                          {"optional", "optional"},
                                          {"set", "set"},
                                          {"shared_ptr", "memory"},
                                          {"span", "span"},
                                          {"thread", "thread"},
                                          {"unique_ptr", "memory"},
                                          {"variant", "variant"},
                                          {"vector", "vector"}};
    static const QRegularExpression silent(R"re(//[^\n]*|R"\((?:.|\n)*?\)"|"(?:[^"\\\n]|\\.)*")re");
    // What is only pointed at may be declared instead, and Qt declares its lists of variants everywhere.
    static const QRegularExpression named(R"((?<!class )\b(?:std::(\w+)|(Q(?!Variant(?:List|Map|Hash))[A-Z]\w+))\b(?! ?[&*]))");
    Includes includes;
    for (auto& file : sourceFiles()) {
        if (!file.endsWith(".cpp")) continue;
        const auto reached = includes.ReachedFrom(includes.At(sources.filePath(file)));
        const auto text = textOf(file).replace(silent, "");
        QSet<QString> seen;
        for (const auto& name : named.globalMatch(text)) {
            if (seen.contains(name.captured())) continue;
            seen << name.captured();
            // A Qt class is expected in a header of its own name. A name of std goes through the
            // table, and one that is not there is skipped.
            auto header = name.hasCaptured(2) ? name.captured(2) : standard.value(name.captured(1));
            if (header.isEmpty()) continue;
            auto home = includes.Home(header);
            // A name without such a header passes, as it need not be a class of Qt. Home may have
            // just numbered a file beyond the end of `reached`, hence the look at the size.
            EXPECT_TRUE(home == Includes::none || (home < std::ssize(reached) && reached[home]))
                << file.toStdString() << " names " << name.captured().toStdString() << " and does not include <" << header.toStdString()
                << '>';
        }
    }
}

// `simple_input` is the kind of step that the page tells its readers to copy.
TEST(HouseRules, TheReadmeNamesEveryPlaceThatKnowsAKindOfStep) {
    static const QRegularExpression kind("SIMPLE_INPUT|SimpleInput");
    const auto readme = textOf("lesson_screens/README.md");
    int places = 0;
    for (auto& file : sourceFiles()) {
        if (file.startsWith("lesson_screens/view/") || file.endsWith("_test.cpp") || !textOf(file).contains(kind)) continue;
        ++places;
        // Cut at the first dot, so a header and its source are one place. The page has to write
        // FAMILY where the path says reading_and_choices.
        auto place = file.section('.', 0, 0).replace("reading_and_choices", "FAMILY");
        EXPECT_TRUE(readme.contains(place)) << "lesson_screens/README.md does not name " << place.toStdString();
    }
    // Keeps the test from passing when the kind is renamed and the loop finds nothing. A header
    // and its source count as two here.
    EXPECT_GT(places, 5);
}
}
