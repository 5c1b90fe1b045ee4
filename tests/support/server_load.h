/*
 * Puts a server under the load of learners and records how long the requests took and how many
 * failed. One learner signs up, logs in, reads the curriculum and works through lessons step by
 * step. Several of them run at once on threads of their own, and their results are added up as
 * they finish.
 */
#pragma once
#include <future>
#include "tests/support/server_client.h"

namespace backend::test {

struct Load {
    std::vector<double> milliseconds; // of each request
    int errors = 0;
};

// A new guest plays the first active lessons to their ends and saves after each.
inline Load Learn(const LocalServer& server, int lessons) {
    Load load;
    Client app(server);
    const auto timed = [&](auto send) {
        const auto start = std::chrono::steady_clock::now();
        const Response response = send();
        // The clock stops before the status is judged, so a failed request still counts with its
        // time.
        load.milliseconds.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
        if (response.status != 200) ++load.errors;
        return response;
    };
    const QJsonValue cid = timed([&] { return app.Get("/user/cid"); })["cid"];
    timed([&] { return app.Identity("signUp"); });
    timed([&] { return app.Post("/user/login", {{"cid", cid}}); });
    QList<int> ids;
    for (const QJsonValue module : timed([&] { return app.Get("/curriculum/data"); })["modules"].toArray()) {
        for (const QJsonValue lesson : module["lessons"].toArray()) {
            if (lesson["lessonStatus"] == "ACTIVE") ids.append(lesson["id"].toInt());
        }
    }
    for (const int id : ids.mid(0, lessons)) {
        QJsonValue step = timed([&] { return app.Lesson("start", id); })["step"];
        // An error must end the loop, as a failed answer may hold no step and so never reach
        // SCORE. The count is never reset, so after one error the later lessons are only started
        // and saved.
        while (load.errors == 0 && step["stepType"] != "SCORE") {
            timed([&] { return app.Answer(id, step["id"].toInt(), true); });
            step = timed([&] { return app.Lesson("get-next-step", id); })["step"];
        }
        timed([&] { return app.SaveField("account", QString::number(id)); });
    }
    return load;
}

inline Load LearnInParallel(const LocalServer& server, int learners, int lessons) {
    std::vector<std::future<Load>> running;
    for (int i = 0; i < learners; ++i) running.push_back(std::async(std::launch::async, [&] { return Learn(server, lessons); }));
    Load all;
    for (std::future<Load>& learner : running) {
        const Load load = learner.get();
        all.milliseconds.insert(all.milliseconds.end(), load.milliseconds.begin(), load.milliseconds.end());
        all.errors += load.errors;
    }
    return all;
}

}
