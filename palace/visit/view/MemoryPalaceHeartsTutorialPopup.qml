LessonHeartsTutorialPopup {
    id: popup
    PalacePopupBar { parent: popup }
}
