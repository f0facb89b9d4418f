#include "entry/download/split_list.h"

#include "engine/core/crc32.h"
#include "engine/engine.h"
#include "engine/service/archive.h"
#include "engine/service/xml.h"
#include "entry/download/bundle_cache.h"
#include "entry/download/string_convert.h"

static uint32_t crcIn(const Xml& element) {
  int64_t crc = -1;
  if (!text::parse(element.get("crc"), crc) || crc != int64_t(uint32_t(crc)))
    throw Error("a check number of the version list is none: " + element.get("crc"));
  return uint32_t(crc);
}

bool SplitList::File::fits(std::string_view bytes) const {
  return bytes.size() <= kLongest && Crc32::CountCrc(bytes) == crc;
}

SplitList SplitList::read(std::string_view packed, const std::string& entry) {
  constexpr size_t kLongestList = 4 << 20;
  const std::string text = PX_StringConvert::GetString(lzf::unpack(packed, kLongestList));
  const size_t begin = text.find("<PXGameConfig>");
  if (begin == text.npos) throw Error("the version list is none");
  const auto entries = Xml::parse(std::string_view(text).substr(begin)).children(entry);
  if (entries.empty()) throw Error("the version list knows nothing of " + entry);

  SplitList list;
  if (entries[0].has("crc")) list.crc = crcIn(entries[0]);
  for (const Xml& file : entries[0].children("SplitFile")) {
    list.files.push_back({file.get("file"), crcIn(file)});
    if (!bundles::isPlainName(list.files.back().name)) throw Error("a file can't be called " + file.get("file"));
  }
  if (list.files.empty()) throw Error("the version list has no pieces of " + entry);
  return list;
}
