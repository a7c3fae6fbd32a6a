#pragma once

class Editor;

// Gives a new editor its drawing aids: grid, ortho, object snap, the user's coordinate system, and selecting
// while no command runs.
void InstallaAiuti(Editor&);
