/*
 * Puts pooled frames over the won cells and steps through the lines. InitAndStart builds a list of
 * grids and starts showSteps, which calls the virtual showStep, waits, clears and moves on; the
 * variant with lamps replaces only showStep, AllStop and the step at which the repetition begins.
 * Each clearing goes through HideBingoFrame, which also raises m_OneBingoLineShowFinish, so
 * listeners hear that event many times over.
 */
#include "platform_slots/award/frame_controller.h"

#include "platform_slots/core/slot_base_func.h"
#include "platform_slots/reels/wheel_block_controller.h"

REGISTER_COMPONENT(QEB_GAME_EX::FrameControllerEx)
REGISTER_COMPONENT(QEB_GAME_EX::Plexa_FrameControllerEx)
REGISTER_COMPONENT(QEB_GAME_EX::BingoFrameCtrl)

namespace QEB_GAME_EX {

std::vector<Ref<Object>> FrameControllerExBase::spawnFrames(const ReelGrid& marks, Ref<Object> parent) {
  std::vector<Ref<Object>> frames;
  forMarked(marks, [&](int reel, int row) {
    const Ref<Object> symbol = m_WheelBlocksCtrl->GetSymbolTransByVisibleSortedIndex(reel, row);
    // A cell without a symbol gets no frame.
    if (!symbol) return;
    frames.push_back(SlotBaseFunc::spawnAt(*m_BingoFramePool, m_BingoFramePrefab, parent, symbol->worldPos()));
    frames.back()->setScale(symbol->scale());
  });
  return frames;
}

void FrameControllerExBase::frame(const ReelGrid& marks, Ref<WheelblockCtrlExBase> block) {
  m_WheelBlocksCtrl = block;
  spawnFrames(marks, object());
}

void FrameControllerEx::InitAndStart(const std::vector<BingoArgs>& lines, Ref<WheelblockCtrlExBase> block,
                                     const AwardData& award) {
  // The stay time from the award takes the place of the one set on the component.
  m_fShowBingoLineTime = award.m_fBingoFrameStayTime;
  m_WheelBlocksCtrl = block;
  m_BingoArgsList = lines;
  // The first grid becomes the union of the lines and takes its shape from the first line; marks
  // outside that shape are dropped. In Single mode two lines make three steps: both together, the
  // first, the second. The other modes have only the first step.
  m_ShowFrameList = {lines.empty() ? ReelGrid() : lines.front().BingoPosList};
  for (const BingoArgs& line : lines) {
    // The pointer is taken afresh for each line, because the push_back below may move the grids.
    forMarked(line.BingoPosList, [all = &m_ShowFrameList.front()](size_t reel, size_t row) {
      if (reel < all->size() && row < (*all)[reel].size()) (*all)[reel][row] = 1;
    });
    if (m_ShowMode == Single) m_ShowFrameList.push_back(line.BingoPosList);
  }
  // Ends the steps of an earlier call, which would otherwise go on over the new list.
  stopAll();
  start(showSteps(award.m_bIsSpecialGame));
  // Raised at once and not after the steps, so the win effect can run while the lines are shown.
  gdk().Event_BingoFrameEnd();
}

Routine FrameControllerEx::showSteps(bool isSpecialGame) {
  for (size_t step = 0; step < m_ShowFrameList.size();) {
    showStep(step, isSpecialGame);
    // Remembered so that AllStop, coming in the middle of a step, can stop just these symbols.
    m_ShowingSymbolAnimList = m_ShowFrameList[step];
    co_await seconds(m_fShowBingoLineTime);
    // Leaves the frames standing, so the event that clearing would raise is raised here.
    if (m_ShowMode == ShowAllAndKeep) co_return m_OneBingoLineShowFinish();
    StopSymbolAnim(std::exchange(m_ShowingSymbolAnimList, {}), false);
    co_await seconds(m_fHideBingoLineTime);
    // Three steps repeat as 0, 1, 2, 0 here, and as 0, 1, 2, 1, 2 with lamps. If the lamp variant
    // has a single step, going back to 1 is already past the end and the loop stops.
    if (++step == m_ShowFrameList.size() && m_bRepeat) step = firstRepeatedStep();
  }
}

void FrameControllerEx::showStep(size_t step, bool isSpecialGame) {
  // In a normal game the step with all lines has frames only; single lines, and the steps of a
  // special game, move their symbols too.
  if (step > 0 || isSpecialGame)
    ShowSymbolAnim(m_ShowFrameList[step], m_WheelBlocksCtrl, false);
  else
    showFrames(m_ShowFrameList[step]);
}

void FrameControllerEx::showFrames(const ReelGrid& marks) {
  for (const Ref<Object>& frame : spawnFrames(marks, object()))
    if (const auto glints = frame->get<BingoFrameCtrl>()) {
      // The size comes first, since PlayBingo works out its corners from it.
      glints->Setting(m_RectSize);
      glints->PlayBingo();
    }
}

void FrameControllerEx::ShowSymbolAnim(const ReelGrid& marks, Ref<WheelblockCtrlExBase> block, bool isSpecialSymbol) {
  // Special symbols end the stepping through lines and are shown without frames.
  if (isSpecialSymbol) {
    StopSGSymbolAnim();
    stopAll();
  }
  m_WheelBlocksCtrl = block;
  block->ShowBingoSymbolAnim(marks, isSpecialSymbol);
  if (!isSpecialSymbol) showFrames(marks);
}

void FrameControllerEx::StopSymbolAnim(const ReelGrid& marks, bool isSpecialSymbol) {
  if (m_WheelBlocksCtrl) m_WheelBlocksCtrl->StopSymbolsShowAnimation(marks, isSpecialSymbol);
  HideBingoFrame();
}

void FrameControllerEx::StopSGSymbolAnim() {
  if (m_WheelBlocksCtrl) {
    m_WheelBlocksCtrl->StopSGSymbolsShowAnimation();
    m_WheelBlocksCtrl->HideOverFrameSymbol();
  }
  HideBingoFrame();
}

void FrameControllerEx::AllStop() {
  stopAll();
  HideBingoFrame();
  // The block is let go, so a second call finds none and leaves the symbols alone.
  const auto block = std::exchange(m_WheelBlocksCtrl, nullptr);
  const ReelGrid shown = std::exchange(m_ShowingSymbolAnimList, {});
  // Between two steps nothing is remembered as shown, and then the whole block is stopped.
  if (block) shown.empty() ? block->StopAllSymbolsShowAnimation() : block->StopSymbolsShowAnimation(shown, false);
}

void FrameControllerEx::HideBingoFrame() {
  m_OneBingoLineShowFinish();
  m_BingoFramePool->despawnAll();
}

// --- with lamps

void Plexa_FrameControllerEx::onCreate() {
  LightBulbOff();
  m_heard.add(FrameLightOffCB, {this, &Plexa_FrameControllerEx::LightBulbOff});
}

void Plexa_FrameControllerEx::LightBulbOff() {
  for (const Ref<Panel>& lamp : m_cvgLightBulb) lamp->alpha = m_intLightOff;
}

void Plexa_FrameControllerEx::colourSymbols(Color color) {
  for (const WheelImgCtrl& reel : m_aryWheelImgCtrl)
    for (const Ref<Image>& image : reel.ReelImg) image->color = color;
}

void Plexa_FrameControllerEx::light(const BingoArgs& line) {
  // Scatters belong to no line and light no lamp; a negative id fails the range check through the
  // cast.
  if (line.SymbolID != ScatterSymbolID && size_t(line.LineID) < m_cvgLightBulb.size())
    m_cvgLightBulb[size_t(line.LineID)]->alpha = m_intLightOn;
}

void Plexa_FrameControllerEx::showStep(size_t step, bool isSpecialGame) {
  // Lamps go out and the symbols are dimmed first; what this step shows is brightened afterwards.
  LightBulbOff();
  SymbolOff();
  if (step == 0 || isSpecialGame) {
    showFrames(m_ShowFrameList[step]);
    forMarked(m_ShowFrameList.front(), [this](size_t reel, size_t row) {
      // ReelImg begins with the image above the window, so row 0 is image 1.
      if (reel < m_aryWheelImgCtrl.size() && row + 1 < m_aryWheelImgCtrl[reel].ReelImg.size())
        m_aryWheelImgCtrl[reel].ReelImg[row + 1]->color = m_clOgitransparent;
    });
    if (step == 0)
      for (const BingoArgs& line : m_BingoArgsList) light(line);
    return;
  }
  const BingoArgs& line = m_BingoArgsList[step - 1];
  ShowSymbolAnim(line.BingoPosList, m_WheelBlocksCtrl, false);
  light(line);
  if (m_cbPlatformSingleLineInfomation)
    m_cbPlatformSingleLineInfomation(std::to_string(line.WinAmount),
                                     line.SymbolID == ScatterSymbolID ? -1 : line.LineID + 1);
  else
    log::write(log::Warning, "m_cbPlatformSingleLineInfomation is empty!!!");
}

void Plexa_FrameControllerEx::AllStop() {
  LightBulbOff();
  FrameControllerEx::AllStop();
  // Comes last to undo the dimming that showStep left on the symbols.
  colourSymbols(m_clOgitransparent);
}

// --- the frame

void BingoFrameCtrl::PlayBingo() {
  // Keeps the glints 2 units inside the edge: a frame of 100 by 60 gives 48 and 28. They start at
  // opposite corners.
  const Vec2 half = m_BingoImage->object().size() * 0.5f - Vec2{2, 2};
  if (m_EffectL) run(m_EffectL, {-half.x, -half.y});
  if (m_EffectR) run(m_EffectR, {half.x, half.y});
}

void BingoFrameCtrl::run(const Ref<Object>& glint, Vec3 corner) {
  // A frame taken from the pool again may still have the glint's former run on it.
  tween::killOn(glint);
  glint->setPos(corner);
  // Flips y, x, y and x in turn, so a round ends at its starting corner and the next begins
  // without a jump. With the default speeds a round takes 2 * (0.2 + 0.25) = 0.9 seconds.
  Sequence()
      .then(tween::move(glint, {corner.x, -corner.y}, m_HeightSpeed).ease(Ease::Linear))
      .then(tween::move(glint, {-corner.x, -corner.y}, m_WidthSpeed).ease(Ease::Linear))
      .then(tween::move(glint, {-corner.x, corner.y}, m_HeightSpeed).ease(Ease::Linear))
      .then(tween::move(glint, corner, m_WidthSpeed))
      .loops(2);
}

}  // namespace QEB_GAME_EX
