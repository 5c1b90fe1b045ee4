/*
 * Ties each endpoint to its command, with the types of its reply and body, and holds no logic of
 * its own. The base's constructor reads route from the command type, and the flags there decide
 * whether a token is fetched, whether the request is marked as at most once and how a 404 is
 * logged. A command that names no body has no SetData, and one that names no reply has no
 * Response.
 */
#pragma once
#include "records/lessons/curriculum.h"
#include "records/lessons/lesson_exchange.h"
#include "services/server/server_controller.h"
#include "services/server/server_records.h"

// Every endpoint of the app's server: ServerCommandHttp<the command, its reply, its body>.
namespace services {

struct UserLoginCommand final : ServerCommandHttp<UserLoginCommand, User, UserLoginDto> {
    static constexpr ServerRoute route{HttpMethod::Post, "user/login"};
};

// Goes out without a token, so it does not depend on anyone being signed in.
struct UserGetCIDCommand final : ServerCommandHttp<UserGetCIDCommand, UserCIDDto> {
    static constexpr ServerRoute route{.Method = HttpMethod::Get, .Endpoint = "user/cid", .RequiresAuthentication = false};
};

struct UserDeleteCommand final : ServerCommandHttp<UserDeleteCommand> {
    static constexpr ServerRoute route{HttpMethod::Delete, "user/delete"};
};

struct CurriculumDataLoadServerCommand final : ServerCommandHttp<CurriculumDataLoadServerCommand, records::CurriculumData> {
    static constexpr ServerRoute route{HttpMethod::Get, "curriculum/data"};
};

struct LessonStartCommand final : ServerCommandHttp<LessonStartCommand, records::LessonStartResult, records::LessonStartDto> {
    static constexpr ServerRoute route{HttpMethod::Post, "curriculum/lesson/start"};
};

// Body and reply are those of LessonStartCommand; a 404 still ends in IsError but is not logged as
// a fault.
struct LessonResumeCommand final : ServerCommandHttp<LessonResumeCommand, records::LessonStartResult, records::LessonStartDto> {
    static constexpr ServerRoute route{.Method = HttpMethod::Post, .Endpoint = "curriculum/lesson/resume", .MayFindNothing = true};
};

// AtMostOnce, unlike the other lesson commands: a second arrival of this request would do harm.
struct LessonGetNextStepCommand final
    : ServerCommandHttp<LessonGetNextStepCommand, records::LessonStepNextResult, records::LessonStartDto> {
    static constexpr ServerRoute route{.Method = HttpMethod::Post, .Endpoint = "curriculum/lesson/get-next-step", .AtMostOnce = true};
};

struct LessonAnswerCommand final : ServerCommandHttp<LessonAnswerCommand, records::LessonStepAnswerResult, records::LessonStepAnswerDto> {
    static constexpr ServerRoute route{HttpMethod::Post, "curriculum/lesson/answer"};
};

struct LessonsDeleteDataCommand final : ServerCommandHttp<LessonsDeleteDataCommand> {
    static constexpr ServerRoute route{HttpMethod::Delete, "curriculum/delete-lessons-data"};
};

// The reply is kept as plain JSON, so its fields need not fit a record.
struct SubmitSupportRequestCommand final : ServerCommandHttp<SubmitSupportRequestCommand, QJsonValue, SupportRequestDto> {
    static constexpr ServerRoute route{HttpMethod::Post, "support/request/send"};
};
}
