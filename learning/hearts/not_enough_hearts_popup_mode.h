/*
 * Selects the popup's texts, and whether taking a break must first offer to quit a lesson.
 */
#pragma once

namespace learning {

enum class NotEnoughHeartsPopupMode { StartingLesson = 1, InTheMiddleOfLesson = 2, StartingTransfer = 3 };
}
