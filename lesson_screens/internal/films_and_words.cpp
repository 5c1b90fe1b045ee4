#include "lesson_screens/internal/step_families.h"

namespace lesson_screens {

void bindFilmsAndWords(IMediationBinder&) {
    // to come: the screens of this family
}
}
