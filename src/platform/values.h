#pragma once

// Arithmetic that always gives a usable number.

// To so many decimals; a half goes to the even neighbour. Values too large for it stay as they are.
double ArrotondaVar(double valore, int decimali);

// a / b, or the default when b is next to nothing.
double DividiSicuro(double a, double b, double predefinito);
