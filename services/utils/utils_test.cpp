/*
 * Tests text packing, text and duration formatting, weighted choice and the collection helpers.
 * Packing is tried both on round trips and on packed texts altered by hand, which must all end in
 * a DecodingException. The random draws are compared as shares within a tolerance, after Chance is
 * given a fixed seed.
 */
#include <gmock/gmock.h>
#include <QtEndian>
#include "services/utils/collection_extensions.h"
#include "services/utils/date_time_extensions.h"
#include "services/utils/dictionary_numeric_enum_keys_converter.h"
#include "services/utils/string_extensions.h"
#include "services/utils/weighted_extensions.h"
#include "tests/support/printers.h"

namespace services::utils_test {

// Overwrites the length in front of the gzip stream and leaves the stream itself as it was.
QString withLength(const QString& packed, qint32 length) {
    auto block = QByteArray::fromBase64(packed.toLatin1());
    qToLittleEndian(length, block.data());
    return block.toBase64();
}

TEST(TextPacking, ReadsWhatAnotherGzipWroteAndItsOwn) {
    EXPECT_EQ(StringExtensions::Decompress("AwAAAB+LCAAAAAAAAgNLTEoGAMJBJDUDAAAA"), "abc");
    // The second text has characters of two, three and four UTF-8 bytes, so counting characters
    // instead of bytes would fail.
    for (const QString& text : {QString(""), QString("Grüße, 記憶 🦊"), QString(300'000, u'x')}) {
        const auto packed = StringExtensions::Compress(text);
        EXPECT_EQ(qFromLittleEndian<qint32>(QByteArray::fromBase64(packed.toLatin1()).data()), text.toUtf8().size());
        EXPECT_EQ(StringExtensions::Decompress(packed), text);
    }
}

TEST(TextPacking, RefusesWhatIsDamagedOrLiesAboutItsLength) {
    const auto sound = StringExtensions::Compress("abcdef");
    // A sound stream with a true length, refused only because it is one byte above the limit.
    const QString tooLong = StringExtensions::Compress(QString(StringExtensions::MaxUnpackedBytes + 1, u'x'));
    // The altered lengths fail at different points: 5 and 7 miss the six bytes of the text by one
    // and fail after unpacking, while -1 and INT_MAX are refused before any memory is taken.
    const QStringList damaged{"",
                              "AAA=",
                              " {}",
                              "BgAAAG5vdCBnemlw",
                              sound.chopped(8),
                              withLength(sound, 5),
                              withLength(sound, 7),
                              withLength(sound, -1),
                              withLength(sound, INT_MAX),
                              tooLong};
    for (auto& packed : damaged) EXPECT_THROW(StringExtensions::Decompress(packed), DecodingException) << packed.left(40).toStdString();
}

TEST(Texts, AreSpacedAndCut) {
    EXPECT_EQ(StringExtensions::FormatCamelCaseToSpacedCamelCase("FallbackTimeout InMS"), "Fallback Timeout In M S");
    EXPECT_EQ(StringExtensions::StripString("0123456789", 4), "0123...");
    EXPECT_EQ(StringExtensions::StripString("0123456789", 10), "0123456789");
    // An empty text gets the dots although nothing was cut.
    EXPECT_EQ(StringExtensions::StripString({}, 4), "...");
}

TEST(Durations, AreWrittenInEveryFormat) {
    using Format = DateTimeExtensions::SecondsFormat;
    // Each expected text joins the five formats in the order of their enumeration values. The
    // negative span counts as zero, and 90,000 seconds are 25 hours, which only the one-value
    // format turns into days.
    const std::pair<qint64, QString> cases[] = {
        {-5, "00:00|00:00:00|0h 0m 00s|0ms|00:00"},          {59, "00:59|00:00:59|0h 0m 59s|59s|00:59"},
        {61, "01:01|00:01:01|0h 1m 01s|1m|01:01"},           {3661, "01:01:01|01:01:01|1h 1m 01s|1h|1:01:01"},
        {90000, "25:00:00|25:00:00|25h 0m 00s|1d|25:00:00"},
    };
    for (auto& [seconds, expected] : cases) {
        QStringList texts;
        for (int format = 1; format <= 5; ++format) texts << DateTimeExtensions::FormatSeconds(seconds, Format(format));
        EXPECT_EQ(texts.join('|'), expected);
    }
    // 9 is no enumerator, so the switch falls through to the throw.
    EXPECT_THROW(DateTimeExtensions::FormatSeconds(1, Format(9)), std::out_of_range);
}

TEST(WeightedChoice, DrawsInProportion) {
    Chance::Seed(7);
    auto shares = [&](std::vector<int> weights) {
        std::vector<double> drawn(weights.size());
        // at() throws for an index outside the weights, so a wrong -1 cannot pass unnoticed.
        for (int i = 0; i < 4000; ++i) drawn.at(WeightedExtensions::RandomIndexByWeights(weights)) += 1. / 4000;
        return drawn;
    };
    // With 4000 draws a share's standard deviation is at most about 0.008, so 0.03 leaves nearly
    // four of them.
    auto about = [](std::vector<double> expected) { return testing::Pointwise(testing::DoubleNear(0.03), expected); };
    EXPECT_THAT(shares({1, 1}), about({0.5, 0.5}));
    // The weights add up to 4, so 3 stands for 0.75; a zero weight must never be drawn.
    EXPECT_THAT(shares({0, 3, 0, 1}), about({0, 0.75, 0, 0.25}));
    // When all weights are zero the first index is expected each time; only an empty list gives
    // -1.
    EXPECT_THAT(shares({0, 0}), about({1, 0}));
    EXPECT_EQ(WeightedExtensions::RandomIndexByWeights({}), -1);

    struct Prize {
        int Weight;
    };
    EXPECT_EQ(WeightedExtensions::RandomByWeights<Prize>({{0}, {5}}).Weight, 5);
    EXPECT_THROW(WeightedExtensions::RandomByWeights<Prize>({}), std::out_of_range);
}

TEST(Collections, AreSearchedAndDrawnFrom) {
    const std::vector<int> sorted{2, 4, 6};
    std::vector<int> found;
    // std::minus yields item - key, negative for items before the key, as the search requires. Key
    // 4 stops at index 1 with difference 0; key 7 runs to the end and gives -1.
    for (int key = 1; key <= 7; ++key) found.push_back(ListExtensions::BinarySearch(sorted, std::minus(), key));
    EXPECT_THAT(found, testing::ElementsAre(-1, 0, -1, 1, -1, 2, -1));
    EXPECT_THAT(sorted, testing::Contains(CollectionExtensions::Random(sorted)));
    // An empty list yields a default QString, which is null.
    EXPECT_TRUE(CollectionExtensions::Random(QStringList()).isNull());

    enum class Key { One = 1, Three = 3 };
    const std::map<Key, int> map{{Key::One, 5}, {Key::Three, 6}};
    // JSON object keys are strings, so the numbers appear in quotes.
    EXPECT_EQ(records::printJson(DictionaryNumericEnumKeysConverter::Write(map)), R"({"1":5,"3":6})");
    // 2 is not in the map, so the fallback comes back.
    EXPECT_EQ(DictionaryExtensions::GetOrDefault(map, Key(2), 9), 9);
}
}
