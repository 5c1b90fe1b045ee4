/*
 * Reads the settings of a memory palace step; Complete, run after Members, then normalizes the
 * name and picks the loading message.
 */
#include "records/steps/palace_step.h"

namespace records {
void LessonStepDataMemoryPalace::Members(Fields& f) {
    f("memoryPalaceName", PalaceAlias);
    f.ByName("memoryPalaceGameMode", Mode);
    f("memoryPalaceTimeMultiplier", timeMultiplier);
    f("memoryPalaceRoomsAliases", roomsAliases);
    f("memoryPalaceLoadingMessage", loadingMessage);
    f("memoryPalaceCorrectStatementText", correctStatementText);
    f("memoryPalaceIncorrectStatementText", incorrectStatementText);
}

void LessonStepDataMemoryPalace::Complete() {
    // Replaces the name as read, so its original case is gone. A second call changes nothing.
    PalaceAlias = PalaceAlias.toLower();
    // Null and empty text both get the usual sentence. loadingMessage itself stays untouched.
    LoadingMessage = loadingMessage.isEmpty() ? "Memory palaces have helped people remember for thousands of years." : loadingMessage;
}
}
