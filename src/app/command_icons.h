#pragma once

// The icon of each command: the name that Icona takes.
struct VoceIconaComando {
    int Codice;
    const char* Icona;
};

inline constexpr VoceIconaComando IconeComandi[] = {
    {1, "line"},
    {2, "point"},
    {3, "polyline"},
    {4, "circle-radius"},
    {5, "circle-point"},
    {6, "circle-3-points"},
    {7, "arc-radius"},
    {8, "arc-point"},
    {9, "arc-3-points"},
    {10, "text"},
    {11, "area"},
    {12, "hatch"},
    {13, "text-preset"},
    {16, "face-3d"},
    {20, "block"},
    {21, "blocks"},
    {25, "attribute"},
    {30, "ellipse"},
    {98, "image-open"},
    {99, "image-properties"},

    {101, "zoom-window"},
    {102, "zoom-in"},
    {103, "zoom-out"},
    {104, "zoom-extents"},
    {105, "zoom-all"},
    {106, "zoom-previous"},
    {119, "redraw"},
    {120, "undo"},
    {121, "properties"},
    {122, "delete"},
    {123, "pan"},
    {124, "properties-multiple"},

    {201, "move"},
    {203, "copy"},
    {205, "rotate"},
    {207, "explode"},
    {209, "trim"},
    {211, "extend"},
    {213, "break"},
    {214, "join"},
    {215, "divide"},
    {216, "offset"},
    {219, "stretch"},
    {221, "corner"},
    {223, "round"},
    {230, "vertex-points"},
    {296, "change-colour"},
    {298, "change-layer"},
    {299, "freeze-layer"},

    {397, "select-window"},
    {398, "select-all"},
    {399, "deselect"},
    {400, "coordinates"},
    {401, "distance"},
    {402, "measure-area"},
    {403, "angle"},

    {450, "snap-settings"},
    {451, "snap-none"},
    {452, "snap-node"},
    {453, "snap-end"},
    {454, "snap-midpoint"},
    {455, "snap-centre"},
    {456, "snap-intersection"},
    {457, "snap-perpendicular"},
    {458, "snap-nearest"},
    {459, "snap-text"},
    {460, "snap-hatch"},
    {461, "snap-node-end"},
    {462, "snap-node-end-intersection"},

    {500, "layers"},
    {501, "colours"},
    {502, "line-types"},
    {503, "point-style"},
    {504, "units"},
    {505, "text-style"},
    {506, "hatch-style"},
    {508, "preferences"},
    {509, "user-coordinates"},
    {510, "grid-settings"},

    {600, "new"},
    {601, "open"},
    {602, "save"},
    {603, "save-as"},
    {604, "import"},
    {605, "print"},
};

// Empty for a command without an icon.
inline const char* IconaComando(int codice) {
    for (const auto& voce : IconeComandi) {
        if (voce.Codice == codice) return voce.Icona;
    }
    return "";
}
