#include "games/slots/pashwin/show_result.h"

#include <algorithm>

#include "games/slots/common/rules/window.h"
#include "games/slots/pashwin/rules/records.h"

REGISTER_COMPONENT(PW_ShowResult)

constexpr double kFastTime = 0.5;

Routine PW_ShowResult::ShowResult(slot::Face face, int32_t, int32_t totalWin, int32_t totalBet,
                                  std::vector<Slot_LineInfo> lines) {
  constexpr int32_t kBannerRate = 10;
  const bool isBig = totalBet > 0 && totalWin / totalBet >= kBannerRate;
  const double wait = (isFast ? kFastTime : kSlowTime) * (isFast || isBig ? double(lines.size()) : 1);
  start(ShowWinLine(std::move(face), std::move(lines), totalWin, isBig));
  co_await seconds(wait);
}

Routine PW_ShowResult::ShowWinLine(slot::Face face, std::vector<Slot_LineInfo> lines, int32_t totalWin, bool isBig) {
  const bool once = isFast, isAlone = lines.size() == 1;
  m_isWildHeard = false;
  for (bool isFirst = true; !lines.empty() && (isFirst || !once); isFirst = false) {
    for (const Slot_LineInfo& line : lines) {
      const bool isSlow = isFirst && !once;
      ShowBingo(face, line);
      if (isFirst) callOut(face, line);
      if (isFirst || (!isAlone && !isBig)) SndMgr->Play(isSlow ? "LineWin" : "LineWin_Fast");  // silent behind a banner
      if (isSlow) showBanner(line.m_iLineNum);
      if (isSlow && line.m_iLineID > 0) MsgMgr->ShowMsg(SlidingMsgMgr::LINE_WIN, line.m_iLineWin, line.m_iLineID);
      co_await seconds(isSlow ? kSlowTime : kFastTime);
    }
    if (isFirst && !once && !isAlone)
      MsgMgr->ShowMsg(isBig ? SlidingMsgMgr::BIG_WIN : SlidingMsgMgr::YOU_WIN, totalWin);
  }
}

// The line's amount stands in the middle of its run.
void PW_ShowResult::ShowBingo(const slot::Face& face, const Slot_LineInfo& line) {
  const std::vector<uint8_t>& run = line.m_vec_ucLinePosition;
  showOnly(face, {line});
  HideWinNum();
  if (!run.empty()) cell(slot::Window{slot::kRows}.entryOf(run[(run.size() - 1) / 2])).ShowWinNum(line.m_iLineWin);
}

void PW_ShowResult::callOut(const slot::Face& face, const Slot_LineInfo& line) {
  if (line.m_iSymbolIndex == PW_Protocol::Scatter) SndMgr->Play("Scatter_trigger");
  const bool hasWild = std::ranges::any_of(line.m_vec_ucLinePosition, [&](uint8_t position) {
    const int entry = slot::Window{slot::kRows}.entryOf(position);
    return face.at(size_t(entry)) == PW_Protocol::Wild && !isCovered(entry);
  });
  if (line.m_iSymbolIndex != PW_Protocol::Scatter && hasWild && !std::exchange(m_isWildHeard, true))
    SndMgr->Play("Dolphin_trigger");
}

void PW_ShowResult::showBanner(int32_t ofAKind) {
  for (const Ref<Object>& words : {m_4ofAKind, m_5ofAKind}) words->setActive(false);
  if (ofAKind >= 4) (ofAKind >= 5 ? m_5ofAKind : m_4ofAKind)->setActive(true);
}

void PW_ShowResult::setWalls(bool areThere) {
  constexpr float kBorder = 22;
  uncoverAll();
  for (const int reel : PW_Protocol::kWildReels) {
    for (int entry = reel * slot::kRows; entry < (reel + 1) * slot::kRows; ++entry) {
      if (areThere) cover(entry);
      const Object& place = cell(entry).object();
      Object& frame = cell(entry).m_imgWinFrame->object();
      frame.setPos({0, areThere ? -place.pos().y : 0});
      frame.setSize({place.size().x + kBorder, place.size().y * float(areThere ? slot::kRows : 1) + kBorder});
    }
  }
}
