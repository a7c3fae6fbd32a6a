#pragma once

// What the process uses now, and the most since AzzeraMassimo. That one first gives back what earlier
// benchmarks left, begins the count anew, and tells what is still in use.
double MemoriaMiB();
double MassimiMiB();
double AzzeraMassimo();
