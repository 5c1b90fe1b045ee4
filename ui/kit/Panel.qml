import Engine as Engine

// An item that code can find by its `name`, switch with `active` and give a `view`.
Engine.Panel {}
