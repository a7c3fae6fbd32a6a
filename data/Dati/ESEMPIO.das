
[VARIE]
DataCreazione=25-12-2026 09.37.47
TroncoCorrente=-1
[STRATI]
1=Terreno§1§1§2§0.0§65280
2=Progetto§2§2§1§0.0§255
[TRONCHI]
T0=1§Asse§0.000§strada di versante§
