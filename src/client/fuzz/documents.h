#pragma once

#include <string>
#include <string_view>
#include <vector>

// Reads the bytes as one of the things that come from content servers and the platform: lists, configuration files,
// archives, bundles, pictures, replies. The first byte says which. The outcome is a value or an eng::Error.
void readDocument(std::string_view bytes);
std::vector<std::string> soundDocuments();  // one of each kind, with its first byte: what changes begin with
