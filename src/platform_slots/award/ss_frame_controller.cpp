/*
 * Shows a spin's winning lines while the win amount counts up, then reports that the show is over.
 * InitAndStart stores the spin's data, and StartProcess starts the count and, when lines are
 * wanted, ShowAllFlow or ShowSingleFlow. Each of these later starts WaitGameRollingFinish, which
 * waits for m_isGameRollingFinish and sends the closing events. A skip ends the line-by-line show
 * early through OnSkipShowResultAnim. AllStop needs the stored lines and block to take everything
 * down again.
 */
#include "platform_slots/award/ss_frame_controller.h"

#include <algorithm>

#include "platform_slots/reels/wheel_block_controller.h"
#include "platform_slots/tools/frame_animations.h"

REGISTER_COMPONENT(QEB_GAME_EX::SS_FrameControllerEx)

namespace QEB_GAME_EX {

void SS_FrameControllerEx::onCreate() {
  m_heard.add(gdk().Event_ActiveAutoSpin, {this, [this](bool on) { m_bIsAutoSpin = on; }});
  for (const Ref<Object>& hidden : m_vecObjHide) hidden->setActive(false);
}

void SS_FrameControllerEx::InitAndStart(const std::vector<BingoArgs>& lines, Ref<WheelblockCtrlExBase> block,
                                        const AwardData& award) {
  m_AwardData = award;
  m_WheelBlocksCtrl = block;
  m_BingoArgsList = lines;
  // Must be reset before StartProcess, or the last spin's flag would end the wait at once.
  m_isGameRollingFinish = false;
  m_heard.add(gdk().Event_WinNumAnimFinish, {this, &SS_FrameControllerEx::OnGameRollingFinish});
  m_nowShowMode = m_bIsAutoSpin ? m_AutoSpinShowMode : m_NormalShowMode;
  if (m_SymbolDarkCtrl) m_SymbolDarkCtrl->DarkAllSymbol();
  setLamps(m_LightMode == ShowWhenNormal ? SS_BingoLightCom::State::Disabled : SS_BingoLightCom::State::Normal);
  for (const Ref<Object>& hidden : m_vecObjHide) hidden->setActive(false);
  StartProcess();
}

void SS_FrameControllerEx::StartProcess() {
  if (!m_isShowLine) tellFirstPass();
  // A big win without lines has no frames to wait for: the frame phase ends at once, and the win
  // effect gets a fixed 4 seconds instead of a length taken from the amount.
  if (!m_isShowLine && isBigWin()) {
    gdk().Event_BingoFrameEnd();
    return gdk().Event_ShowWinAnim(m_AwardData.m_dTotalWin, kBigWinRollTime);
  }
  rollFor(float(m_AwardData.m_dThisWin) / kWinPerSecond);
  if (!m_isShowLine) {
    m_waitsForRoll = start(WaitGameRollingFinish());
  } else if (m_nowShowMode == ShowAll) {
    m_nowShowFlow = start(ShowAllFlow());
  } else {
    m_heard.add(gdk().Event_ClickSkipButton, {this, &SS_FrameControllerEx::OnSkipShowResultAnim});
    m_nowShowFlow = start(ShowSingleFlow());
  }
}

void SS_FrameControllerEx::rollFor(float secs) {
  m_WaitGameRollingFinish.kill();
  // The count ends by this timer or by Event_WinNumAnimFinish, whichever comes first;
  // OnGameRollingFinish then cancels the other.
  m_WaitGameRollingFinish = tween::call(this, secs, {this, &SS_FrameControllerEx::OnGameRollingFinish}).clock(By::Real);
  gdk().Event_ShowWinAnim(m_AwardData.m_dTotalWin, secs);
}

void SS_FrameControllerEx::OnGameRollingFinish() {
  m_WaitGameRollingFinish.kill();
  m_heard.remove(gdk().Event_WinNumAnimFinish);
  m_isGameRollingFinish = true;
}

void SS_FrameControllerEx::setLamps(SS_BingoLightCom::State state) {
  for (const Ref<SS_BingoLightCom>& lamp : m_vecSS_BingoLightConverter) lamp->ChangeSpriteState(state);
}

void SS_FrameControllerEx::showLine(const BingoArgs& line, bool on) {
  const size_t i = size_t(line.LineID - 1);
  if (i < m_vecBingoLine.size()) m_vecBingoLine[i]->setActive(on);
  if (on && i < m_vecSS_BingoLightConverter.size())
    m_vecSS_BingoLightConverter[i]->ChangeSpriteState(SS_BingoLightCom::State::Highlighted);
  if (!m_SymbolDarkCtrl) return;
  on ? m_SymbolDarkCtrl->LightBingoSymbol(line.BingoPosList) : m_SymbolDarkCtrl->DarkBingoSymbol(line.BingoPosList);
}

Routine SS_FrameControllerEx::ShowAllFlow() {
  ReelGrid merged = m_BingoArgsList.empty() ? ReelGrid() : m_BingoArgsList.front().BingoPosList;
  int64_t total = 0;
  for (const BingoArgs& line : m_BingoArgsList) {
    const auto takesPart = [](const Strip& reel) {
      return std::ranges::any_of(reel, [](int16_t mark) { return mark > 0; });
    };
    gdk().Event_ShowBingoLineOddsInfo(line.SymbolID, int32_t(std::ranges::count_if(line.BingoPosList, takesPart)));
    forMarked(line.BingoPosList, [&](size_t reel, size_t row) {
      // The first line's marks are the base, and later lines fill only cells still at 0 or below,
      // so a mark once set is kept.
      if (reel < merged.size() && row < merged[reel].size() && merged[reel][row] <= 0)
        merged[reel][row] = line.BingoPosList[reel][row];
    });
    showLine(line, true);
    total += line.WinAmount;
  }
  ShowSymbolAnim(merged, m_WheelBlocksCtrl, false);
  if (m_bIsAutoSpin ? m_isAutoNeedShowWinMsg : m_isNormalNeedShowWinMsg)
    gdk().Event_ShowBarMsg("YouWin", {std::to_string(total)});
  co_await seconds(m_AwardData.m_fBingoFrameStayTime);
  m_waitsForRoll = start(WaitGameRollingFinish());
}

Routine SS_FrameControllerEx::ShowSingleFlow() {
  const bool repeats =
      (m_bIsAutoSpin ? m_isAutoNeedShowLoopFlag : m_isNormalNeedShowLoopFlag) && m_BingoArgsList.size() > 1;
  // Points into m_BingoArgsList across the waits, so the list must not change while this routine
  // runs. It also carries over from the last line to the next pass, so that line is taken down
  // too.
  const BingoArgs* shown = nullptr;
  for (bool isFirstPass = true; isFirstPass || repeats; isFirstPass = false) {
    for (const BingoArgs& line : m_BingoArgsList) {
      if (const BingoArgs* before = std::exchange(shown, &line)) {
        StopSymbolAnim(before->BingoPosList, false);
        showLine(*before, false);
      }
      if (line.LineID > 0) gdk().Event_ShowBingoSingleLine(line.LineID, line.WinAmount, false);
      showLine(line, true);
      ShowSymbolAnim(line.BingoPosList, m_WheelBlocksCtrl, false);
      int32_t cells = 0;
      forMarked(line.BingoPosList, [&cells](int, int) { ++cells; });
      gdk().Event_ShowBingoLineOddsInfo(line.SymbolID, cells);
      co_await seconds(SINGLE_INTERVAL_TIME);
    }
    // Later passes stop here, so the first pass is reported and the wait started only once.
    // Without repeats the last line stays up when the routine ends.
    if (!isFirstPass) continue;
    tellFirstPass();
    m_waitsForRoll = start(WaitGameRollingFinish());
  }
}

Routine SS_FrameControllerEx::WaitGameRollingFinish() {
  co_await until([this] { return m_isGameRollingFinish; });
  // A big win clears the lines before its effect; a smaller one leaves them up, and a looping
  // ShowSingleFlow goes on after the end event.
  if (isBigWin()) co_return OnSkipShowResultAnim();
  m_heard.remove(gdk().Event_ClickSkipButton);
  tellFirstPass();
  gdk().Event_BingoFrameEnd();
}

void SS_FrameControllerEx::OnSkipShowResultAnim() {
  m_heard.remove(gdk().Event_ClickSkipButton);
  m_StopNumOfKindAni();
  AllStop();
  tellFirstPass();
  gdk().Event_BingoFrameEnd();
  // Comes last because a big win gets here from inside WaitGameRollingFinish, the very routine
  // that this stops.
  m_waitsForRoll.stop();
}

void SS_FrameControllerEx::ShowSymbolAnim(const ReelGrid& marks, Ref<WheelblockCtrlExBase> block,
                                          bool isSpecialSymbol) {
  if (isSpecialSymbol) {
    AllStop();
    gdk().Event_ActiveSpeedUpBtn(false);
  }
  // Set after AllStop, which empties it. The block arrives by value, so it survives even if the
  // caller passed m_WheelBlocksCtrl itself.
  m_WheelBlocksCtrl = block;
  block->ShowBingoSymbolAnim(marks, isSpecialSymbol);
  const auto frames = spawnFrames(marks, m_TFFrameRoot);
  for (const Ref<Object>& frame : frames)
    if (const auto animation = frame->get<SS_SpriteAnimationCom>()) animation->ResetToBeginningAndPlay();
  if (frames.empty() || !isSpecialSymbol || !m_SymbolDarkCtrl) return;
  m_SymbolDarkCtrl->DarkAllSymbol();
  m_SymbolDarkCtrl->LightBingoSymbol(marks);
}

void SS_FrameControllerEx::StopSymbolAnim(const ReelGrid& marks, bool isSpecialSymbol) {
  if (m_WheelBlocksCtrl) m_WheelBlocksCtrl->StopSymbolsShowAnimation(marks, isSpecialSymbol);
  if (isSpecialSymbol && m_SymbolDarkCtrl) m_SymbolDarkCtrl->LightAllSymbol();
  m_BingoFramePool->despawnAll();
}

void SS_FrameControllerEx::AllStop() {
  m_nowShowFlow.stop();
  m_BingoFramePool->despawnAll();
  // With the block emptied, a second AllStop skips the lines. showLine darkens a line's cells as
  // it goes off, so LightAllSymbol must follow this loop.
  if (const auto block = std::exchange(m_WheelBlocksCtrl, nullptr))
    for (const BingoArgs& line : m_BingoArgsList) {
      showLine(line, false);
      block->StopSymbolsShowAnimation(line.BingoPosList, false);
    }
  if (m_SymbolDarkCtrl) m_SymbolDarkCtrl->LightAllSymbol();
  setLamps(SS_BingoLightCom::State::Normal);
  for (const Ref<Object>& hidden : m_vecObjHide) hidden->setActive(false);
}

}  // namespace QEB_GAME_EX
