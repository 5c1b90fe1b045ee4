// Tags of which any number can be chosen: put a FeedbackSelectionItemComponent into it for each.
DynamicLayoutComponent {
    view: "ui::TagsSelectionComponent"
}
