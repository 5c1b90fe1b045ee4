#include "onboarding/quiz/quiz_controller.h"
#include <stdexcept>

namespace onboarding {

QStringList IQuizController::GetStepAssetsUrls(const records::QuizStepData& data) {
    using enum records::QuizStepType;
    QStringList urls;
    switch (data.StepType) {
        case Content:
            urls << data.ImageUrl;
            break;
        case SingleSelect:
        case MultiSelect:
            for (const auto& option : data.SelectOptions)
                if (option.Emoji) urls << option.Emoji->ImageUrl();
            break;
        case ScaleSelect:
            for (const auto& emoji : data.ScaleSelectEmojis) urls << emoji.ImageUrl();
            urls << data.ImageUrl;
            break;
        case InputStep:
        case Summary:
            break;
        case Video:
        case VideoPellam:
            urls << data.VideoThumbnailUrl;
            break;
        case Loader:
            urls << data.Reviews().IconUrl;
            break;
        case ThemeSelect:
            for (const auto& option : data.ThemeSelectOptions) urls << option.Emoji.ImageUrl();
            break;
        default:
            throw std::out_of_range("StepType");
    }
    urls.removeIf([](const QString& url) { return url.trimmed().isEmpty(); });
    return urls;
}
}
