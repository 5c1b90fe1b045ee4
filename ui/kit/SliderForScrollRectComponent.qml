import Engine as Engine

// A slider that is coupled with a vertical scroll view: at 1 while that is at its top.
Slider {
    required property Engine.ScrollView scrollRect

    function scrolledTo() { return scrollRect.extent > 0 ? Math.max(0, Math.min(1, 1 - scrollRect.scrollPosition / scrollRect.extent)) : 1 }

    value: scrolledTo()
    onChanged: if (Math.abs(value - scrolledTo()) > 1e-9) scrollRect.scrolled((1 - value) * scrollRect.extent)
}
