#pragma once
#include <QStringList>
#include "records/record.h"

// The step that is played in a memory palace.
namespace records {
enum class MemoryPalaceStepMode { None, INTRO_TUTORIAL, SEQUENTIAL_RECREATION_WITH_TIMER, SEQUENTIAL_RECREATION_WITHOUT_TIMER };

struct LessonStepDataMemoryPalace {
    QString PalaceAlias; // in lower case after reading
    MemoryPalaceStepMode Mode{};
    double timeMultiplier = 0;
    QStringList roomsAliases;
    QString loadingMessage;
    QString correctStatementText;
    QString incorrectStatementText;
    QString LoadingMessage; // loadingMessage, or the usual one

    void Members(Fields& f);
    void Complete();
};
}
