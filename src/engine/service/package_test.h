#pragma once

#include <fstream>
#include <iterator>

#include "engine/service/archive.h"
#include "engine/service/store.h"

// Signed packages, as they come from a server: "update.apk" and "update_ec.apk".
inline std::string signedPackage(const std::string& name) {
  std::ifstream in("src/engine/service/test_assets/packages.zip", std::ios::binary);
  const std::string all(std::istreambuf_iterator<char>(in), {});
  for (auto& file : eng::zip::read(all))
    if (file.name == name) return file.bytes;
  return "";
}
constexpr const char* kPackageSigner = "50bc757c8a0429d135895ddd7b5bb54037d38c7dfbabe1af1242bae0ca3972ac";
