#pragma once

#include <map>
#include <string>

// What the operator's merchant web API wants to see of each request: a digest over all fields in the order of their
// names, with the key that the configuration brings. Never log either.
std::string merchantSign(const std::map<std::string, std::string>& fields);
