/*
 * Builds the requests for item pictures and joins the pieces that come back. An entry in m_images,
 * made when the request is built, marks a picture as asked for and then collects its data. A piece
 * for a picture without such an entry fails the assertion, and find() hides a picture until its
 * final piece has been joined.
 */
#include "session/economy/image_cache.h"

#include "session/economy/replies.h"

namespace Va2::User::Inventory {

static std::string fileEnding(ImageType type, void (*complain)(std::string_view)) {
  switch (type) {
    case ImageType::SMALL:
      return "smallIcon";
    case ImageType::BIG:
      return "icon";
    case ImageType::RECIPE:
      return "recipeIcon";
    default:
      complain("Unknown type: " + Detail::nameOrNumber(type));
      Morwen::Assert::InvalidArgument();
  }
}

std::optional<ImageRequest> ImageCache::newRequest(uint32_t id, ImageType type) {
  // The blank entry stays even if no picture arrives, so a second call for the same id and type
  // returns none.
  if (!m_images.try_emplace({id, type}, ImageData{.id = id, .type = type}).second) return {};
  const std::string fileName = "vitem[" + std::to_string(id) + "]." + fileEnding(type, Morwen::Tracer::WriteError);
  return ImageRequest{id, type, m_imageSerialNumber++, fileName};
}

bool ImageCache::ReplyImage(const ImageData& piece) {
  fileEnding(piece.type, Morwen::Tracer::WriteWarn);  // refuses an unknown type
  const auto found = m_images.find({piece.id, piece.type});
  Morwen::Assert::IsTrue(found != m_images.end());
  ImageData& image = found->second;
  // Pieces that arrive after the final one are dropped, yet the caller is told again that the
  // picture is complete.
  if (image.isFinalPiece) return true;
  // The piece with the default serial number starts the picture and replaces the blank entry.
  // Later pieces are appended only if their number is higher than the last one joined: after 3,
  // another 3 or a 2 is ignored.
  if (piece.serialNumber == ImageData::DEFAULT_SERIAL_NUMBER) {
    image = piece;
  } else if (piece.serialNumber > image.serialNumber) {
    image.data.insert(image.data.end(), piece.data.begin(), piece.data.end());
    image.serialNumber = piece.serialNumber;
    image.isFinalPiece = piece.isFinalPiece;
  }
  return image.isFinalPiece;
}

void ImageCache::ReplyImageReport(const InventoryReport& report) {
  const std::string name = Detail::nameOrNumber(report.type);
  // The comparison relies on the order of the enumerators. A report is only logged; the picture's
  // entry is left as it is.
  if (report.type < InventoryReport::RECIPE_IMAGE_ID_NOT_FOUND)
    Morwen::Tracer::WriteVerbose("ReplyImageReport: INVENTORY_REPORT_" + name);
  else if (report.type == InventoryReport::RECIPE_IMAGE_ID_NOT_FOUND)
    Morwen::Tracer::WriteVerbose("ReplyImageReport: INVENTROY_REPORT_" + name);
  else
    Morwen::Tracer::WriteWarn("Unknown type: " + name);
}

const ImageData* ImageCache::find(uint32_t id, ImageType type) const {
  const auto found = m_images.find({id, type});
  return found != m_images.end() && found->second.isFinalPiece ? &found->second : nullptr;
}

}  // namespace Va2::User::Inventory
