#pragma once

#include "engine/core/json.h"
#include "engine/engine.h"

namespace EventPopup {

enum Type : int32_t { Activity = 1, Announce = 2 };

// One entry of the pop-up.
struct Data {
  int32_t m_iType = Announce;
  std::string m_sTitle, m_sContent, m_sLinkUrl;
  std::string m_sStartTime, m_sEndTime;
  int32_t m_iGameID = -1;        // to which its picture leads, unless it has a link
  std::string m_sImageFileName;  // without its ending; none: it has no picture
  std::string m_sImageUrl;       // none: it lies beside the list file
};

// Those that are meant for this operator and for now. What is malformed is logged and left out.
std::vector<Data> entriesOfListFile(const Json& list);
std::vector<Data> entriesOfPromotions(const Json& list);

// Which entries the player has seen today, kept on the device.
class ReadMarks {
 public:
  void load(int64_t accountID);  // those of another day or player are dropped
  bool CheckRead(const Data&) const;
  void SetRead(const Data&);

 private:
  void save() const;
  std::vector<int32_t> m_ReadHashList;
};

}  // namespace EventPopup
