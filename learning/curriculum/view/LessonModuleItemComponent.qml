ModuleRegularLesson {
    view: "learning::LessonModuleItemComponent"
    locked: true
}
