import Engine as Engine

Engine.TouchArea {}
