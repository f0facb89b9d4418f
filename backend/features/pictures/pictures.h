#pragma once

#include "backend/core/http.h"

// The pictures that features put on the web servers. Clients tell a picture's kind by its bytes, not by its address.
namespace backend {

Response poster(const std::string& name);  // of assets/web/posters, in the player's language
Response gameIcon(const Request&);         // of the hosted game whose id is the number in the file's name

}  // namespace backend
