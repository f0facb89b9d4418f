#include "games/slots/pashwin/show_result.h"

REGISTER_COMPONENT(PW_ShowResult)

constexpr double kSlowTime = 1.5, kFastTime = 0.5;

Routine PW_ShowResult::ShowResult(slot::Face face, int32_t, int32_t totalWin, int32_t totalBet,
                                  std::vector<Slot_LineInfo> lines) {
  constexpr int32_t kBannerRate = 10;
  const bool isBig = totalBet > 0 && totalWin / totalBet >= kBannerRate;
  const double wait = (isFast ? kFastTime : kSlowTime) * (isFast || isBig ? double(lines.size()) : 1);
  start(ShowWinLine(std::move(face), std::move(lines)));
  co_await seconds(wait);
}

Routine PW_ShowResult::ShowWinLine(slot::Face face, std::vector<Slot_LineInfo> lines) {
  const bool once = isFast, isAlone = lines.size() == 1;
  for (bool isFirst = true; !lines.empty() && (isFirst || !once); isFirst = false) {
    for (const Slot_LineInfo& line : lines) {
      showOnly(face, {line});
      if (isFirst || !isAlone) SndMgr->Play(isFirst && !once ? "LineWin" : "LineWin_Fast");
      if (isFirst && !once) showBanner(line.m_iLineNum);
      co_await seconds(isFirst && !once ? kSlowTime : kFastTime);
    }
  }
}

void PW_ShowResult::showBanner(int32_t ofAKind) {
  for (const Ref<Object>& words : {m_4ofAKind, m_5ofAKind}) words->setActive(false);
  if (ofAKind >= 4) (ofAKind >= 5 ? m_5ofAKind : m_4ofAKind)->setActive(true);
}
