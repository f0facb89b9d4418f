#pragma once

#include "engine/core/json.h"

// How the platform's requests and answers travel. A request's JSON goes in Base64, signed with the key that the
// platform gave; both stand in a second JSON, which goes in Base64 too, written with two bytes a sign. Answers are JSON
// in Base64, without a signature.
namespace Vyrn {

std::string buildVyrnSign(std::string_view vyrnKey, std::string_view data);  // 40 digits
std::string encodeRequest(std::string_view vyrnKey, const eng::Json& request);
eng::Json decodeRequest(std::string_view answer);  // throws, without a word of the answer: it may hold a token

}  // namespace Vyrn
