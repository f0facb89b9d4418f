#include "net/records/service.h"

namespace Va2::Protocols {

DroppedInfo DroppedInfo::of(const Common::Command& command, uint32_t index, DropReason reason) {
  const auto start = command.contentData().first(std::min<size_t>(command.contentLength(), MAX_DROP_PREVIEW_PACKET));
  const auto bytes = std::as_bytes(start);
  return {command.type(), command.contentLength(), index, reason, {bytes.begin(), bytes.end()}};
}

}  // namespace Va2::Protocols
