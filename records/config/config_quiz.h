/*
 * Describes the quiz as an ordered list of steps. QuizStepData is one flat record for the
 * different step types, with StepType telling them apart, and it owns its options, summary lines
 * and review sections. Alignments and the video shape start at None and get their real defaults in
 * Complete, after reading or in New. Where iOS and Android differ, both variants are stored and an
 * accessor picks one.
 */
#pragma once
#include <QStringList>
#include "records/config/config_node.h"
#include "records/platform.h"
#include "records/theme_setting.h"

namespace records {
enum class QuizAppearanceMoment { None, BeforeLogin, AfterIntroLesson };
// JSON can give enumerators as numbers, so their order is part of the format: a stored 6 is Video,
// and an entry inserted before it would change that. Add new ones at the end.
enum class QuizStepType {
    None,
    Content,
    SingleSelect,
    MultiSelect,
    ScaleSelect,
    InputStep,
    Video,
    VideoPellam,
    Summary,
    Loader,
    ThemeSelect
};
enum class QuizButtonAction { Default, ShowNotificationsPopup };
enum class QuizStepInputType { None, Name, Email, FreeForm };
enum class TextAlignment { None = 0, Left = 1, Center = 2, Right = 4, Justified = 8, Flush = 16, Geometry = 32 }; // flags
enum class VideoResolution { None, _16x9, Square };

struct QuizEmojiOption {
    QString EmojiName;
    QString ImageUrlIos;
    QString ImageUrlAndroid;

    // forPlatform takes the Android value before the iOS one, the reverse of the order of the
    // members above.
    QString ImageUrl(Platform platform = BuildPlatform) const { return forPlatform(platform, ImageUrlAndroid, ImageUrlIos); }

    void Members(Fields& f);
};

struct QuizSelectOption {
    // Unlike in QuizThemeSelectOption, a missing emoji can be told from one with blank fields.
    std::optional<QuizEmojiOption> Emoji;
    QString Text;
    QString AdditionalText;
    TextAlignment AdditionalTextAlignment{}; // left unless set
    int AdditionalTextLabelWidth = 0;

    void Members(Fields& f);
    void Complete();
};

struct QuizThemeSelectOption {
    QuizEmojiOption Emoji;
    QString Text;
    QString AdditionalText;
    TextAlignment AdditionalTextAlignment{}; // right unless set
    int AdditionalTextLabelWidth = 0;
    ThemeSetting Theme{};

    void Members(Fields& f);
    void Complete();
};

struct QuizReviewOption {
    double Rating = 0; // stars
    QString Text;

    void Members(Fields& f);
};

struct QuizReviewSection {
    QString IconUrl;
    QString Title;
    std::vector<QuizReviewOption> Reviews;

    void Members(Fields& f);
};

struct QuizSummaryOption {
    int StepIndex = 0; // the earlier step whose answer the line shows
    QString Title;

    void Members(Fields& f);
};

struct QuizStepData {
    QuizStepType StepType{};
    bool ShowBackButton = false;
    bool ShowCounter = false;
    QString Heading;
    QString HeadingDark;
    TextAlignment HeadingAlignment{}; // centred unless set
    QString Subheading;
    TextAlignment SubheadingAlignment{}; // centred unless set
    QString ButtonLabel;
    QString ImageUrl;
    std::vector<QuizSelectOption> SelectOptions;
    QuizButtonAction ButtonAction{};
    std::vector<QuizEmojiOption> ScaleSelectEmojis;
    QuizStepInputType InputType{};
    QString VideoUrl; // an id or an address at the video host
    QString VideoThumbnailUrl;
    records::VideoResolution VideoResolution{}; // 16 by 9 unless set
    QStringList Bulletpoints;
    std::vector<QuizSummaryOption> SummarySteps;
    std::vector<QuizThemeSelectOption> ThemeSelectOptions;
    double LoaderDuration = 0; // seconds
    QuizReviewSection ReviewsIOS;
    QuizReviewSection ReviewsAndroid;
    bool AutoScrollEnabled = false;
    double AutoScrollTimeout = 0; // seconds
    QString LoaderColorLight;     // "#RRGGBB"
    QString LoaderColorDark;

    // A step built as QuizStepData{} instead keeps both alignments and the video shape at None.
    static QuizStepData New();
    QuizStepData& UpdateAsCopy();
    // Gives a reference, not a copy, so the step must outlive its use.
    const QuizReviewSection& Reviews(Platform platform = BuildPlatform) const { return forPlatform(platform, ReviewsAndroid, ReviewsIOS); }

    void Members(Fields& f);
    void Complete();
};

struct ConfigQuiz final : ConfigNode {
    QuizAppearanceMoment AppearanceMoment{};
    std::vector<QuizStepData> Steps;

    void Members(Fields& f) override;
};
}
