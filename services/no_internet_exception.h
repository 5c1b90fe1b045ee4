#pragma once
#include <stdexcept>

namespace app {

struct NoInternetException final : std::runtime_error {
    NoInternetException() : runtime_error("No internet connection") {}
};
}
