/*
 * A type of its own lets callers catch a lost connection separately.
 */
#pragma once
#include <stdexcept>

namespace services {

struct NoInternetException final : std::runtime_error {
    NoInternetException() : runtime_error("No internet connection") {}
};
}
