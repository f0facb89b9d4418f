/*
 * Presents wins on the reels, first line by line and then all together. showLines waits between
 * lines, and for each one showLine clears the stage, darkens all symbols and brings out the cells
 * of that line. These cells collect in m_vecShowFrame, which showFramed and canShowLoopAni read,
 * so showLines has to run before them. A cell that moves hides the reel's symbol beneath it until
 * FrameInit or land shows it again.
 */
#include "games/slots/yarnock/show_result.h"

#include <algorithm>

#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(YrnK_ShowResult)

Routine YrnK_ShowResult::showLines(slot::Face face, std::vector<YrnK_LineInfo> lines) {
  constexpr double kLineTime = 0.5;
  m_vecShowFrame.clear();
  for (size_t i = 0; i < lines.size(); ++i) {
    // Entries without a win are skipped, not removed, since an entry's position gives its line and
    // its direction.
    if (lines[i].m_iLineWinValue < 1) continue;
    showLine(face, i, lines[i]);
    Bars->bottom().AddWinMoneyNow(lines[i].m_iLineWinValue);
    Bars->count(lines[i].m_iLineWinValue);
    co_await seconds(kLineTime);
  }
  FrameInit();
}

void YrnK_ShowResult::showLine(const slot::Face& face, size_t index, const YrnK_LineInfo& line) {
  // Two entries share each line: 5 and 14 both give number 6, and 14, being 9 or more, runs from
  // the right.
  const int32_t number = int32_t(index % YrnK_Protocol::kLines) + 1;
  FrameInit();
  m_Lines->Light(number);
  WheelMgr->_SymbolAllSetDark(true);
  for (const uint8_t each : line.m_vecSymbolWin) {
    // Passes over fillers such as slot::kNoCell, for which face.at would throw.
    if (each >= slot::kCells) continue;
    SetDarkReel(each, false);
    showWin(each, face.at(each), {.m_iLineID = number}, true);
    // A cell on several lines is kept once, so showFramed handles it once.
    if (!std::ranges::count(m_vecShowFrame, each)) m_vecShowFrame.push_back(each);
  }
  const std::vector<Vec3> way = wayOf(number);
  Object& plate = *m_uilLineWin->object().parent();
  plate.setPos(way[slot::kReels / 2]);
  plate.setActive(true);
  m_uilLineWin->text = text::number(inCents(line.m_iLineWinValue));
  runSpark(way, index >= YrnK_Protocol::kLines);
  MsgMgr->ShowMsg(SlidingMsgMgr::LINE_WIN, line.m_iLineWinValue, number);
  SndMgr->Play({"LineSound", number - 1}, 0.5f);
}

std::vector<Vec3> YrnK_ShowResult::wayOf(int32_t line) const {
  std::vector<Vec3> way;
  for (int column = 0; column < slot::kReels; ++column) {
    // m_vecLine holds a digit for each column, the row from the top: a '1' in column 2 gives cell
    // 2 * 3 + 1 = 7. Lines count from 1 here.
    const Object& place =
        cell(column * slot::kRows + m_Lines->m_vecLine.at(size_t(line - 1))[size_t(column)] - '0').object();
    way.push_back(place.parent()->pos() + place.pos());
  }
  return way;
}

void YrnK_ShowResult::runSpark(std::vector<Vec3> way, bool isReverse) {
  constexpr float kRunTime = 0.45f;
  // Turned round before its front is read, so the spark also starts at the right end.
  if (isReverse) std::ranges::reverse(way);
  m_goSpark->setPos(way.front());
  m_goSpark->setActive(true);
  tween::path(m_goSpark, way, kRunTime);
}

void YrnK_ShowResult::showFramed(const slot::Face& face) {
  constexpr int32_t kSummaryLine = 6;
  for (const int entry : m_vecShowFrame) {
    SetDarkReel(entry, false);
    showWin(entry, face.at(size_t(entry)), {.m_iLineID = kSummaryLine}, false);
  }
}

// A small win goes on moving while the player makes up his mind.
void YrnK_ShowResult::canShowLoopAni(slot::Face face) {
  // The routine gets its object and face as parameters, which live as long as it does; captures
  // would be gone with the temporary lambda. Its loop has no end of its own.
  start([](Ref<YrnK_ShowResult> self, slot::Face shown) -> Routine {
    co_await seconds(5);
    for (;;) {
      for (const int entry : self->m_vecShowFrame)
        if (shown.at(size_t(entry)) == YrnK_Protocol::Wild && !self->isCovered(entry))
          self->ShowSymbolAni(entry, "cheer");
      co_await seconds(7);
    }
  }(this, std::move(face)));
}

// --- single cells

void YrnK_ShowResult::ShowSymbolAni(int entry, std::string_view motion) {
  WheelMgr->SetSymbolVisible(entry, false);
  cell(entry).Show(motion, WheelMgr->picture(WheelMgr->face().at(size_t(entry))));
}

void YrnK_ShowResult::ShowReelStopAni(int entry) {
  const uint8_t symbol = WheelMgr->face().at(size_t(entry));
  if (symbol == YrnK_Protocol::Bonus) start(land(entry, gate_open));
  if (symbol == YrnK_Protocol::Wild) start(land(entry, WheelMgr->picture(symbol)));
}

Routine YrnK_ShowResult::land(int entry, Ref<Picture> picture) {
  WheelMgr->SetSymbolVisible(entry, false);
  cell(entry).ShowAni("land", picture);
  co_await seconds(0.5);
  if (cell(entry).motion() != "land") co_return;  // it is part of a win by now
  cell(entry).Hide();
  WheelMgr->SetSymbolVisible(entry, true);
}

// Leaves m_vecShowFrame alone, because showLine calls this for every line while that list is still
// growing.
void YrnK_ShowResult::FrameInit() {
  HideWinFrame();
  for (int entry = 0; entry < slot::kCells; ++entry) {
    cell(entry).Hide();
    WheelMgr->SetSymbolVisible(entry, true);
  }
  WheelMgr->_SymbolAllSetDark(false);
  m_Lines->Close(false);
  m_goSpark->setActive(false);
  m_uilLineWin->object().parent()->setActive(false);
}

void YrnK_ShowResult::forget() {
  // Comes first, so that no waiting routine brings a win back after the stage is cleared.
  stopAll();
  FrameInit();
  m_vecShowFrame.clear();
  uncoverAll();
}
