#pragma once

// What other programs have no groups for stands in extended data under the program's name: strings that begin
// with one of these words. Who doesn't read them sees the same drawing.
namespace ProprioDxf {
inline constexpr const char* Programma = "TRELVO";
inline constexpr const char* Nome = "NOME";          // of a table's row, where the file has another one
inline constexpr const char* Elementi = "ELEMENTI";  // kinds of the elements of a line type, a digit each
// Scale, angle and origin of a pattern, as the user gave them. The second one is the fill of the area or face
// that follows.
inline constexpr const char *Tratteggio = "TRATTEGGIO", *Riempimento = "RIEMPIMENTO";
// The border of an area, a border within it, and more sides of the border before.
inline constexpr const char *Area = "AREA", *BordoInterno = "BORDO", *Lati = "LATI";
// On a vertex of a polyline in space: how many chords stand for the arc that begins there, its curvature, and
// the decimals of the coordinates.
inline constexpr const char* Arco = "ARCO";
// On lines of a plan that a program has drawn, and on what was made of them.
inline constexpr const char* Pianta = "PIANTA";
}  // namespace ProprioDxf

// The blocks of a file that are the drawing itself and the paper around it.
inline constexpr const char* FogliDxf[] = {"*Model_Space", "*Paper_Space"};
