#include "engine/engine.h"

int main() { return 0; }
