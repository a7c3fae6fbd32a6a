#include <gtest/gtest.h>

#include <QtCore/QProcess>
#include <QtCore/QTemporaryDir>

#include "cad/files/dxf_reader.h"
#include "cad/files/dxf_writer.h"
#include "cad/files/every_kind.h"
#include "cad/files/save_profiles.h"
#include "platform/messages.h"
#include "platform/paths.h"

namespace {

// Fails on the first file that a strict reader refuses, or in which it finds an error. Prints the number of
// entities of each.
constexpr const char* Revisore = R"(
import sys, ezdxf
for name in sys.argv[1:]:
    drawing = ezdxf.readfile(name)
    errors = drawing.audit().errors
    if errors:
        sys.exit(name + ": " + "; ".join(e.message for e in errors))
    print(len(drawing.modelspace()))
)";

// Makes a drawing as a client might send it.
constexpr const char* Cliente = R"(
import sys, ezdxf
drawing = ezdxf.new("R2010", setup=["linetypes"])
drawing.units = ezdxf.units.MM
for name, colour in ("STRADA PROVINCIALE 1 CIGLIO", 1), ("STRADA PROVINCIALE 1 ASSE", 3):
    drawing.layers.add(name, color=colour, linetype="DASHED")
space = drawing.modelspace()
square = lambda x, size: [(x, 0), (x + size, 0), (x + size, size), (x, size)]
fill = space.add_hatch(color=1)
fill.paths.add_polyline_path(square(0, 10))
fill.paths.add_polyline_path(square(3, 2))
for x, pattern, scale in (20, "ANSI31", 0.5), (40, "ANSI37", 0.3), (60, "ANSI31", 2):
    hatch = space.add_hatch()
    hatch.set_pattern_fill(pattern, color=2, scale=scale, angle=x)
    hatch.paths.add_polyline_path(square(x, 10))
space.add_text("più €", height=2, dxfattribs={"color": 5})
space.add_circle((5, 5), 3, dxfattribs={"color": 3})
space.add_circle((5, 5), 4, dxfattribs={"true_color": 0x8040C0})
space.add_line((0, 0), (9, 9), dxfattribs={"layer": "STRADA PROVINCIALE 1 CIGLIO", "linetype": "DASHDOT"})
space.add_line((0, 0), (9, 5), dxfattribs={"layer": "STRADA PROVINCIALE 1 ASSE"})
space.add_solid([(0, 0), (5, 0), (0, 5), (5, 5)], dxfattribs={"color": 150})
space.add_3dface([(0, 0, 1), (5, 0, 2), (5, 5, 3)], dxfattribs={"color": 140})
symbol = drawing.blocks.new("SIMBOLO")
symbol.add_circle((0, 0), 1, dxfattribs={"color": 0})
symbol.add_line((0, 0), (1, 0), dxfattribs={"color": 3})
space.add_blockref("SIMBOLO", (1, 2), dxfattribs={"layer": "STRADA PROVINCIALE 1 CIGLIO"})
space.add_blockref("SIMBOLO", (3, 2), dxfattribs={"color": 2})
drawing.saveas(sys.argv[1])
)";

// Prints what somebody sees of a drawing, an entity a line.
constexpr const char* Occhio = R"(
import sys, ezdxf
def seen(e):
    yield e.dxftype(), e.dxf.layer, e.rgb or e.dxf.color, e.dxf.linetype.upper()
    if e.dxftype() == "HATCH":
        yield e.dxf.solid_fill, [[tuple(round(c, 3) for c in v[:2]) for v in p.vertices] for p in e.paths]
        for line in e.pattern.lines if e.pattern else ():
            yield [round(float(v), 3) for v in (line.angle, *line.base_point, *line.offset, *line.dash_length_items)]
    if e.dxftype() == "TEXT":
        yield e.dxf.text
    if e.dxftype() == "INSERT":
        yield [list(seen(member)) for member in e.block()]
drawing = ezdxf.readfile(sys.argv[1])
print(drawing.units, drawing.header.get("$MEASUREMENT"))
for e in drawing.modelspace():
    print(*seen(e))
    layer = drawing.layers.get(e.dxf.layer)
    print("  on", layer.color, layer.dxf.linetype.upper())
)";

QByteArray Python(const QStringList& argomenti) {
    QProcess python;
    python.start("/usr/bin/python3", QStringList("-c") + argomenti);
    EXPECT_TRUE(python.waitForFinished(120000)) << python.errorString().toStdString();
    EXPECT_EQ(python.exitCode(), 0) << python.readAllStandardError().toStdString();
    return python.readAllStandardOutput();
}

}  // namespace

// The shipped save profiles, our own among them, judged by an independent reader.
TEST(ScambioDxf, OtherProgramsTakeOurFiles) {
    QTemporaryDir cartella;
    ImpostaCartelle(TRELVO_DATA, cartella.path());
    const ProfiliSalvataggio profili;
    ImpostaCartelle({}, {});
    ASSERT_EQ(profili.Elenco.size(), 9u);
    EXPECT_TRUE(profili.Elenco[0].Opzioni.Fedele()) << "the first one is our own";

    InterlocutoreMuto voce;
    const Disegno disegno = DisegnoCompleto();
    QStringList argomenti{Revisore};
    for (const ProfiloCompatibilita& profilo : profili.Elenco) {
        argomenti += cartella.filePath(QString::number(argomenti.size()) + ".dxf");
        ModoSalvataggio modo;
        modo.Opzioni = profilo.Opzioni;
        ASSERT_EQ(SalvaDxf(argomenti.back(), disegno, voce, modo), "");
    }
    const QList<QByteArray> numeri = Python(argomenti).trimmed().split('\n');
    ASSERT_EQ(numeri.size(), 9);
    for (const QByteArray& numero : numeri) EXPECT_GE(numero.toInt(), disegno.NumeroOggetti() - 2);
}

TEST(ScambioDxf, AClientFindsItsDrawingAsItWas) {
    const QTemporaryDir cartella;
    const QString suo = cartella.filePath("suo.dxf"), nostro = cartella.filePath("nostro.dxf");
    Python({Cliente, suo});
    InterlocutoreMuto voce;
    const DisegnoLetto letto = LeggiDxf(suo, DisegnoIniziale(), voce);
    EXPECT_TRUE(letto.Tralasciate.empty());
    ASSERT_EQ(SalvaDxf(nostro, letto.disegno, voce, {}), "");
    const QByteArray prima = Python({Occhio, suo});
    EXPECT_GT(prima.count('\n'), 25);
    EXPECT_EQ(prima.toStdString(), Python({Occhio, nostro}).toStdString());
}
