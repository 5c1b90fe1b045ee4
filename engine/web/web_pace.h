#pragma once

// For a test that must run the same way each time: it steps no frame while the server has yet to answer, and says itself
// how long an answer travels.
struct WebPace {
    static bool AwaitsServer();
    static void SetLatency(double seconds); // of the stage's time, from a request's start; at first 0
};
