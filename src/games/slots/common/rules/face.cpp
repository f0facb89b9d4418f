#include "games/slots/common/rules/face.h"

#include "engine/core/ref.h"

namespace slot {

int waitsFrom(const Face& face, uint8_t symbol) {
  int found = 0;
  for (int entry = 0; entry < kCells; ++entry)
    if (face.at(size_t(entry)) == symbol && ++found == 2) return entry / kRows + 1;
  return kReels;
}

Face ChangeReelMatrix(const std::vector<uint8_t>& ofServer) {
  if (ofServer.size() < kCells) throw eng::Error("a face has fewer than 15 symbols");
  Face face;
  for (int entry = 0; entry < kCells; ++entry) face.push_back(ofServer[positionOf(entry)]);
  return face;
}

std::vector<uint8_t> inServerOrder(const Face& face) {
  std::vector<uint8_t> all;
  for (int position = 0; position < kCells; ++position) all.push_back(face.at(size_t(ChangeReel(position))));
  return all;
}

}  // namespace slot
