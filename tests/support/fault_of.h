#pragma once
#include <gmock/gmock.h>
#include "records/record.h"
#include "tests/support/printers.h"

namespace records {
// What reading this text as a T complains of; empty when it reads.
template <class T> std::string faultOf(QAnyStringView json, UnknownKeys unknown = UnknownKeys::Ignore) {
    try {
        fromJsonText<T>(json, unknown);
    } catch (const RecordException& error) { return error.what(); }
    return {};
}
}
