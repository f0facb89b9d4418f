#include "games/slots/zindle2/result_show_mgr.h"

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/pay_lines.h"
#include "games/slots/common/reels/result_reel_ctrl.h"
#include "games/slots/zindle2/lamp_mgr.h"
#include "games/slots/zindle2/rules/features.h"
#include "games/slots/zindle2/wheel_mgr.h"

REGISTER_COMPONENT(ZDL2_ResultShowMgr)

Routine ZDL2_ResultShowMgr::ShowLineResult(ZDL2_Spin spin, Callback<void(int32_t)> preLineCB) {
  Clear();
  WheelMgr->ShowMaskAll();
  LampMgr->Clear(ZDL2_LampMgr::Hide);
  for (size_t entry = 0; entry < spin.vecLineWin.size() && entry < spin.vecLineWinNum.size(); ++entry) {
    const int32_t win = spin.vecLineWin[entry];
    if (win <= 0) continue;
    uncoverAll();
    HideAllLines();
    LampMgr->Clear(ZDL2_LampMgr::Hide);
    _ShowLineWin(entry, win, spin.vecLineWinNum[entry]);
    m_vecWinLamp.push_back(LampMgr->SetLampShow(ZDL2_LampMgr::HighLighted, entry));
    preLineCB(win);
    co_await seconds(0.4);
  }
}

void ZDL2_ResultShowMgr::_ShowLineWin(size_t entry, int32_t win, int symbols) {
  const int line = int(entry % ZDL2_Protocol::kLines);
  m_Lines->Light(line + 1);
  m_txtLineWin->text = text::number(win);
  Object& sign = *m_txtLineWin->object().parent();
  sign.setPos(WheelMgr->placeOf(zindle2::cellsOfWin(entry, slot::kReels)[slot::kReels / 2], *sign.parent()));
  sign.setActive(true);
  SndMgr->Play({"SE_LINE_WIN", line});
  for (const int cell : zindle2::cellsOfWin(entry, symbols)) {
    m_iSeSymbolID = std::min(m_iSeSymbolID, int(WheelMgr->face()[size_t(cell)]));
    m_vecWinReel.insert(cell);
    showStill(cell);
  }
}

void ZDL2_ResultShowMgr::ShowAllSameWin() {
  Clear();
  m_iSeSymbolID = zindle2::GetAllSameWinSymbolID(WheelMgr->face());
  for (int cell = 0; cell < slot::kCells; ++cell) m_vecWinReel.insert(cell), showStill(cell);
}

Routine ZDL2_ResultShowMgr::ShowWinAni() {
  HideAllLines();
  for (const int cell : m_vecWinReel) move(cell);
  if (m_iSeSymbolID <= zindle2::kScatter) SndMgr->Play({"SE_RESULT", m_iSeSymbolID});
  LampMgr->SetLampHighLightedFlash(m_vecWinLamp);
  co_await seconds(2);
}

Routine ZDL2_ResultShowMgr::ShowScatterResult() {
  uncoverAll();
  float pass = 0;
  for (const int cell : zindle2::cellsOf(WheelMgr->face(), zindle2::kScatter)) pass = move(cell);
  SndMgr->Play({"SE_RESULT", zindle2::kScatter});
  co_await seconds(pass);
}

Routine ZDL2_ResultShowMgr::ShowTurnToChgSyb(std::vector<int> cells, std::set<uint8_t> from, uint8_t to) {
  std::erase_if(cells, [&](int cell) { return !from.contains(WheelMgr->face().at(size_t(cell))); });
  if (cells.empty()) co_return;
  for (const int cell : cells) {
    WheelMgr->SetSymbolVisible(cell, false);
    m_arrResultReel[size_t(cell)]->ShowAni(m_szTurn, WheelMgr->picture(WheelMgr->face()[size_t(cell)]));
  }
  co_await seconds(m_arrResultReel[0]->m_imgAni->lengthOf(m_szTurn));
  for (const int cell : cells) uncover(cell), WheelMgr->ShowChgSyb(cell, to);
  co_await seconds(0.5);
}

// The two gods need no frame.
void ZDL2_ResultShowMgr::showStill(int cell) {
  const uint8_t symbol = WheelMgr->face()[size_t(cell)];
  Slot_ResultReelCtrl& over = *m_arrResultReel[size_t(cell)];
  WheelMgr->SetSymbolVisible(cell, false);
  over.ShowStill(WheelMgr->picture(symbol));
  over.ShowWinFrame();
  over.m_imgWinFrame->setEnabled(symbol != ZDL2_Protocol::GAME_SYMBOL_GODTSAI &&
                                 symbol != ZDL2_Protocol::GAME_SYMBOL_GODFU);
}

float ZDL2_ResultShowMgr::move(int cell) {
  const uint8_t symbol = WheelMgr->face()[size_t(cell)];
  const std::string motion = WheelMgr->SpriteStorage->_SetWinPrefix(symbol, false);
  showStill(cell);
  m_arrResultReel[size_t(cell)]->ShowAni(motion, WheelMgr->picture(symbol));
  return m_arrResultReel[size_t(cell)]->m_imgAni->lengthOf(motion);
}

void ZDL2_ResultShowMgr::uncover(int cell) {
  m_arrResultReel[size_t(cell)]->Hide();
  m_arrResultReel[size_t(cell)]->HideWinFrame();
  WheelMgr->SetSymbolVisible(cell, true);
}

void ZDL2_ResultShowMgr::uncoverAll() {
  for (int cell = 0; cell < slot::kCells; ++cell) uncover(cell);
}

void ZDL2_ResultShowMgr::HideAllLines() {
  m_Lines->Close(false);
  m_txtLineWin->object().parent()->setActive(false);
}

void ZDL2_ResultShowMgr::Clear() {
  uncoverAll();
  HideAllLines();
  m_vecWinReel.clear();
  m_vecWinLamp.clear();
  m_iSeSymbolID = kNoSound;
  LampMgr->Clear(ZDL2_LampMgr::Normal);
}
