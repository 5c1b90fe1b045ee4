/*
 * Reads the build's number and sandbox flag from a JSON resource, once for Get and afresh for each
 * Load.
 */
#include "services/platform/build_info.h"
#include "engine/files/storage.h"
#include "records/record.h"

namespace services {
namespace {
struct BuildInfoDto : IBuildInfo {
    void Members(records::Fields& f) {
        f("buildNumber", BuildNumber);
        f("isSandboxBuild", IsSandboxBuild);
    }
};
}

const IBuildInfo& BuildInfo::Get() {
    // A Load that throws leaves this unset, so the next Get reads again.
    static const IBuildInfo info = Load();
    return info;
}

IBuildInfo BuildInfo::Load() { return records::fromJsonText<BuildInfoDto>(Storage::ReadResource(FileName).value_or("{}")); }
}
