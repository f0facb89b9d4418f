#pragma once

#include "engine/core/json.h"
#include "engine/draw/picture.h"
#include "engine/engine.h"
#include "engine/service/http.h"

// What the lobby's pages ask of the operator's web servers. Signed calls of the merchant API are MerchantCall's.

using FormFields = std::vector<std::pair<std::string, std::string>>;
Http postForm(std::string_view url, const FormFields&, http::Headers = {}, double limit = 30);
Json jsonOf(const Http&);  // throws when there is no answer, or it is no JSON

void openPage(const std::string& url);  // in the browser. Links come from servers: only pages are opened

// From the device where it is kept, else downloaded and kept. `to` stays none when that fails.
//
//   Ref<Picture> icon;
//   co_await loadPicture({.url = address, .folder = "SmallIcon", .file = "3233.png"}, &icon);
struct WebPicture {
  std::string url;
  std::string folder{}, file{};  // of LocalTextureFileIO; none: it is not kept
  double limit = 15;
};
Routine loadPicture(WebPicture, Ref<Picture>* to);
