/*
 * Pairs each informing step's view with a mediator that feeds it. The base mediator sets the
 * shared texts, then calls SetView, which passes the record and its picture to the view. None of
 * these mediators overrides OnContinue, so the button moves on without storing an answer.
 */
#pragma once
#include "onboarding/quiz/view/quiz_step_content.h"
#include "ui/video/video_player_view.h"

// The steps that only tell something: a picture, a video, the answers so far.
namespace onboarding {

class QuizContentContentView final : public QuizStepContentView {
public:
    void SetPicture(const Image& picture) { showPicture(*image, picture); }

private:
    Widget<Picture> image{this, "picture"};
};

// Shows one picture, whose address serves twice: GetImagesUrls asks for it ahead of the step, and
// SetView looks it up among the results.
class QuizContentContentMediator final : public QuizStepContentMediator<QuizContentContentView> {
public:
    // Must name the same address that SetView hands to PictureAt, or the picture is not among
    // those requested.
    static QStringList GetImagesUrls(const records::QuizStepData& step) { return {step.ImageUrl}; }

private:
    void SetView(const records::QuizStepData& step) override { View->SetPicture(PictureAt(step.ImageUrl)); }
};

class QuizVideoContentView : public QuizStepContentView {
public:
    // Virtual so that a derived view can add its own content around the video.
    virtual void SetContent(const records::QuizStepData& step, const Image& thumbnail);

private:
    Widget<ui::VideoBlock> videoComponent{this, "videoComponent"};
};

// A presenter speaks, and a few points sum it up.
class QuizVideoPellamContentView final : public QuizVideoContentView {
public:
    void SetContent(const records::QuizStepData& step, const Image& thumbnail) override;

private:
    Widget<Panel> containerItems{this, "containerItems"};
};

// One mediator serves both video views, since each offers SetContent with the same arguments. The
// base depends on T, hence the explicit this-> before inherited members.
template <class T> class QuizVideoMediator final : public QuizStepContentMediator<T> {
public:
    static QStringList GetImagesUrls(const records::QuizStepData& step) { return {step.VideoThumbnailUrl}; }

private:
    void SetView(const records::QuizStepData& step) override { this->View->SetContent(step, this->PictureAt(step.VideoThumbnailUrl)); }
};
using QuizVideoContentMediator = QuizVideoMediator<QuizVideoContentView>;
using QuizVideoPellamContentMediator = QuizVideoMediator<QuizVideoPellamContentView>;

// One block of the summary. The options are copied from the answer, so the block does not lean on
// the stored answers.
struct QuizSummaryItemData {
    QString Header;
    std::vector<QuizAnswerDataOption> Options;
};

// One line of a block: an option's emoji as a picture, beside its text.
class QuizSummarySubComponent final : public TorvikView {
public:
    void SetContent(const QuizAnswerDataOption& option);

private:
    Widget<Picture> image{this, "image"};
    Widget<Label> text{this, "text"};
};

class QuizSummaryComponent final : public TorvikView {
public:
    void SetContent(const QuizSummaryItemData& data);

private:
    Widget<Label> textHeader{this, "textHeader"};
    // The widget's name in the template is "lines", unlike the field's.
    Widget<Panel> containerItems{this, "lines"};
};

class QuizSummaryContentView final : public QuizStepContentView {
public:
    void SetContent(const QString& heading, const std::vector<QuizSummaryItemData>& items);

private:
    Widget<Panel> containerItems{this, "containerItems"};
};

// Does not hide GetImagesUrls, so the base's empty list applies and no pictures are requested for
// the summary.
class QuizSummaryContentMediator final : public QuizStepContentMediator<QuizSummaryContentView> {
    void SetView(const records::QuizStepData& step) override;
};
}
