#pragma once

#include <map>

#include "platform_slots/core/slot_game_ex.h"

namespace QEB_GAME_EX {

// Decides reel by reel whether a special symbol still deserves its landing show: its rule breaks once what it announces
// can't be reached any more. One symbol may count as another.
class SymbolShowPrefabRule : public Component {
 public:
  struct SpecialSymbolRult {
    int32_t m_iSymbolId = -1, m_iNeedAmount = 3, m_iSingleWheelDisplayMaxAmount = 0;
    bool m_bFixedAtFirstWheel = false, m_bContinuousInWheel = false;
    std::vector<int32_t> m_iDisplayWheelAry;  // the reels on which it can land
    FIELDS(m_iSymbolId, m_iNeedAmount, m_iSingleWheelDisplayMaxAmount, m_bFixedAtFirstWheel, m_bContinuousInWheel,
           m_iDisplayWheelAry)

    bool m_bRuleBreak = false;
    std::map<int, int> landed{};  // on each of its reels that has stopped
  };
  struct SymbolReplaceSetting {
    int32_t m_iSearchSymbolId = 0, m_iReplaceSymbolId = 0;
    bool m_bUseReplaceSymbolWheelStopAudio = false, m_bKeepReplaceWhenRuleBreak = false;
    FIELDS(m_iSearchSymbolId, m_iReplaceSymbolId, m_bUseReplaceSymbolWheelStopAudio, m_bKeepReplaceWhenRuleBreak)
  };

  void Reset();
  void SetSingleWheelData(int reel, std::vector<int32_t> visibleIds);
  bool CheckSymbolShow(int reel, int32_t id) const;
  bool IsRuleBreak(int32_t id) const;
  const SymbolReplaceSetting* GetReplaceSymbolData(int32_t id) const;  // none, too, once the other's rule has broken

  Event<int32_t> RuleBreak;
  std::vector<SpecialSymbolRult> SpecialSymbolRuleList;
  std::vector<SymbolReplaceSetting> ReplaceSymbolIdList;
  FIELDS(SpecialSymbolRuleList, ReplaceSymbolIdList)

 private:
  const SpecialSymbolRult* ruleOf(int32_t id) const;
  const SymbolReplaceSetting* replacementOf(int32_t id) const;
  static bool breaks(const SpecialSymbolRult&, int reel, bool isPresent);
};

}  // namespace QEB_GAME_EX
