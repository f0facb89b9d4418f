#include "games/slots/tessily/free_wild_mgr.h"

#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/tessily/rules/records.h"

namespace TSL {

REGISTER_COMPONENT(TSL_FreeWildMgr)

Routine TSL_FreeWildMgr::SetFreeWildData(int32_t mode, std::vector<uint8_t> multipliers,
                                         std::vector<Slot_LineInfo> wins) {
  constexpr int kLowest = 2, kHighest = 5;
  int longest = 0;
  for (const Slot_LineInfo& win : wins) longest = std::clamp(win.m_iLineNum, longest, slot::kReels);
  multipliers.resize(slot::kReels);
  for (int entry = 0; entry < longest * slot::kRows; ++entry) {
    const int reel = entry / slot::kRows, times = multipliers[size_t(reel)];
    if (WheelMgr->face()[size_t(entry)] != TSL_Protocol::WILD || times < kLowest || times > kHighest) continue;
    const size_t colour = size_t(times == kLowest ? mode : kHighest - times);
    const bool isWhole = WheelMgr->count(TSL_Protocol::WILD, reel) == slot::kRows;
    if (isWhole && entry % slot::kRows != 1) continue;
    for (int hidden = entry - isWhole; hidden <= entry + isWhole; ++hidden) WheelMgr->SetSymbolVisible(hidden, false);
    show(entry, isWhole ? m_vecWholeReel.at(colour) : WheelMgr->m_arrSptFreeWild.at(colour), times);
    WheelMgr->SndMgr->Play(isWhole ? "SE_FREEWILD_MUTI" : "SE_FREEWILD_SINGLE");
    co_await seconds(1);
  }
  co_await seconds(0.2);
}

void TSL_FreeWildMgr::show(int entry, Ref<Picture> picture, int multiplier) {
  Object& wild = m_goShape->clone(m_goFreeWild);
  wild.get<Image>()->picture = picture;
  wild.get<Image>()->nativeSize();
  wild.first<Label>()->text = "x" + text::number(multiplier);
  wild.setWorldPos(WheelMgr->cell(entry).object().worldPos());
  wild.setActive(true);
}

void TSL_FreeWildMgr::ClearFreeWild() {
  for (const Ref<Object>& wild : m_goFreeWild->children()) wild->destroy();
  for (int entry = 0; entry < slot::kCells; ++entry) WheelMgr->SetSymbolVisible(entry, true);
}

}  // namespace TSL
