#pragma once

#include <map>

#include "session/economy/inventory_records.h"

namespace Va2::User::Inventory {

// The InventoryModel's pictures of items, joined from their pieces. Each is asked for once, whatever comes of it.
class ImageCache {
 public:
  std::optional<ImageRequest> newRequest(uint32_t id, ImageType);  // none: it was asked for before
  bool ReplyImage(const ImageData& piece);                         // true: the picture is complete
  static void ReplyImageReport(const InventoryReport&);
  const ImageData* find(uint32_t id, ImageType) const;  // only a complete one

 private:
  std::map<std::pair<uint32_t, ImageType>, ImageData> m_images;
  uint32_t m_imageSerialNumber = 0;
};

}  // namespace Va2::User::Inventory
