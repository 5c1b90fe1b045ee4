#pragma once
#include "records/record.h"

namespace records {
// The base of the configuration and of each of its sections. Their members start at false, 0 and absent.
struct ConfigNode {
    virtual void Members(Fields& f) = 0;

    QString ToJson(bool indented = false) const;
    template <std::derived_from<ConfigNode> T> static T FromJson(QAnyStringView json) { return fromJsonText<T>(json); }

protected:
    ~ConfigNode() = default;
};
}
