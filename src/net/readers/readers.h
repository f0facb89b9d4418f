#pragma once

#include <string_view>

// Reads the bytes as one of the records that servers send; the first byte says which. Whatever they are, the outcome
// is a value or an eng::Error.
void readAnything(std::string_view bytes);
int countOfReaders();
