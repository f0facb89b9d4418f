// Packs a folder of assets into the bundle that a client downloads: pack gravona out.bundle
#include <cstdio>
#include <fstream>

#include "engine/assets/archive.h"
#include "engine/assets/asset.h"

int main(int argc, char** argv) {
  if (argc != 3) {
    std::fprintf(stderr, "usage: pack FOLDER FILE    FOLDER below assets/, as gravona\n");
    return 2;
  }
  try {
    const eng::Ref<eng::Bundle> folder = eng::Bundle::folder(argv[1]);
    if (!folder) throw eng::Error("there is nothing in assets/" + std::string(argv[1]));
    std::vector<eng::Archive::Source> files;
    for (const std::string& name : folder->files()) files.push_back({name, folder->read(name)});
    const std::string bytes = eng::Archive::write(folder->name(), files);
    std::ofstream out(argv[2], std::ios::binary);
    if (!out.write(bytes.data(), std::streamsize(bytes.size())).flush())
      throw eng::Error("can't write " + std::string(argv[2]));
    std::printf("%s: %zu files, %zu bytes\n", argv[2], files.size(), bytes.size());
  } catch (const std::exception& e) {
    std::fprintf(stderr, "pack: %s\n", e.what());
    return 1;
  }
}
