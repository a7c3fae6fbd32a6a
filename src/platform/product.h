#pragma once

// As captions, shortcuts and the installer name it. Its files have names of their own.
inline constexpr const char* NomeProdotto = "Vardo Quendo";
