#pragma once

class Interlocutore;
struct Lavoro;

// The axis of the route from the polygonal, and again when its corners have moved.

void ImportaProfiloDaPoligonale(const Lavoro&, Interlocutore&);
