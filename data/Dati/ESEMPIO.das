
[VARIE]
DataCreazione=25-12-2026 10.28.13
TroncoCorrente=-1
ScalaPlanimetrie=1000
[PROFILO]
Scala=1000
ScalaAlt=200
[STRATI]
1=Terreno§1§1§2§0.0§65280
2=Progetto§2§2§1§0.0§255
[CLASS]
Standard=Normativa italiana (C.N.R.) - I
Type=Strada tipo B (V<=40 Km/h) - I_B
Lane=2
Speed=40 Km/h
LargCar=7 - Tipo B
ITPerc=Sconosciuto
RagMin=0
[GRADE]
MaxPendLong=0
CurvGrade=5%
MinPendTrasv=0
MaxPendTrasv=0
SopraPendRC=0.5
PendInizRacc=Meta' sul rettifilo (centrato) - C
[WIDENING]
Param=45/Raggio (C.N.R., tipo C)
WType=Automatico - A
WMinDim=0.1
WRaccRC=Automatico - A
[TRONCHI]
T0=1§Asse§0.000§strada di versante§
[P_Tipo IV]
NAME=Tipo IV
NOTE=Piattaforma 10.50 m a due falde
S2=-5.25§-0.13125§0.025§§BSX§0§0§-0.025§§§5.25§-0.13125§§§BDX§
[P_Tipo V]
NAME=Tipo V
NOTE=Piattaforma 9.50 m a due falde
S2=-4.75§-0.11875§0.025§§BSX§0§0§-0.025§§§4.75§-0.11875§§§BDX§
[P_Tipo B]
NAME=Tipo B
NOTE=Piattaforma 7.00 m a due falde
S2=-3.5§-0.0875§0.025§§BSX§0§0§-0.025§§§3.5§-0.0875§§§BDX§
[A3_Cunetta alla francese]
NAME=Cunetta alla francese
S2=0§0§-0.15§§§1§-0.15§0.75§§§1.2§0§§§§
[A1_Riporto 3su2]
NAME=Riporto 3su2
S2=0§0§-0.666666666666667§§§1.5§-1§§§***§
[A1_Riporto 2su1]
NAME=Riporto 2su1
S2=0§0§-0.5§§§2§-1§§§***§
[A1_Riporto 1su1]
NAME=Riporto 1su1
S2=0§0§-1§§§1§-1§§§***§
[A1_Scavo 1su1]
NAME=Scavo 1su1
S2=0§0§1§§§1§1§§§***§
[A2_Banchina 1m]
NAME=Banchina 1m
S2=0§0§-0.04§§§1§-0.04§§§§
