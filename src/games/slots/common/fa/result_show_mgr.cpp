#include "games/slots/common/fa/result_show_mgr.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/fa/lamp_mgr.h"
#include "games/slots/common/fa/rules/fa_face.h"
#include "games/slots/common/fa/wheel_mgr.h"
#include "games/slots/common/reels/pay_lines.h"
#include "games/slots/common/reels/result_reel_ctrl.h"

REGISTER_COMPONENT(FaResultShowMgr)

Routine FaResultShowMgr::ShowLineResult(std::vector<int32_t> wins, std::vector<uint8_t> symbols,
                                        Callback<void(int32_t)> preLineCB) {
  Clear();
  WheelMgr->ShowMaskAll();
  LampMgr->Clear(FaLampMgr::Hide);
  for (size_t entry = 0; entry < wins.size() && entry < symbols.size(); ++entry) {
    const int32_t win = wins[entry];
    if (win <= 0) continue;
    uncoverAll();
    HideAllLines();
    LampMgr->Clear(FaLampMgr::Hide);
    _ShowLineWin(entry, win, symbols[entry]);
    m_vecWinLamp.push_back(LampMgr->SetLampShow(FaLampMgr::HighLighted, entry));
    preLineCB(win);
    co_await seconds(m_fLineTime);
  }
}

void FaResultShowMgr::_ShowLineWin(size_t entry, int32_t win, int symbols) {
  const int line = int(entry % fa::kLines);
  m_Lines->Light(line + 1);
  m_txtLineWin->text = text::number(inCents(win));
  Object& sign = *m_txtLineWin->object().parent();
  sign.setPos(WheelMgr->placeOf(fa::cellsOfWin(entry, slot::kReels)[slot::kReels / 2], *sign.parent()));
  sign.setActive(true);
  SndMgr->Play({"SE_LINE_WIN", m_bSoundsInTurn ? int(m_vecWinLamp.size() % fa::kLines) : line});
  for (const int cell : fa::cellsOfWin(entry, symbols)) {
    m_iSeSymbolID = std::min(m_iSeSymbolID, int(WheelMgr->face()[size_t(cell)]));
    m_vecWinReel.insert(cell);
    showStill(cell);
  }
}

void FaResultShowMgr::ShowAllSameWin() {
  Clear();
  m_iSeSymbolID = fa::GetAllSameWinSymbolID(WheelMgr->face());
  for (int cell = 0; cell < slot::kCells; ++cell) m_vecWinReel.insert(cell), showStill(cell);
}

void FaResultShowMgr::moveAll() {
  HideAllLines();
  for (const int cell : m_vecWinReel) move(cell);
  if (m_iSeSymbolID <= fa::kScatter) SndMgr->Play({"SE_RESULT", m_iSeSymbolID});
  LampMgr->SetLampHighLightedFlash(m_vecWinLamp);
  const auto isFa = [this](int cell) { return WheelMgr->face()[size_t(cell)] <= fa::kSilver; };
  if (m_fPassTime > 0 && std::ranges::any_of(m_vecWinReel, isFa)) m_faSounds = start(soundFa());
}

Routine FaResultShowMgr::soundFa() {
  for (;; co_await seconds(m_fPassTime)) SndMgr->Play("SE_FA");
}

Routine FaResultShowMgr::ShowWinAni() {
  moveAll();
  co_await seconds(2);
}

Routine FaResultShowMgr::ShowScatterResult() {
  uncoverAll();
  float pass = 0;
  for (const int cell : fa::cellsOf(WheelMgr->face(), fa::kScatter)) pass = move(cell);
  SndMgr->Play({"SE_RESULT", fa::kScatter});
  co_await seconds(pass);
}

Routine FaResultShowMgr::ShowTurnToChgSyb(std::vector<int> cells, std::set<uint8_t> from, uint8_t to) {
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
void FaResultShowMgr::showStill(int cell) {
  const uint8_t symbol = WheelMgr->face()[size_t(cell)];
  Slot_ResultReelCtrl& over = *m_arrResultReel[size_t(cell)];
  WheelMgr->SetSymbolVisible(cell, false);
  over.showStill(WheelMgr->picture(symbol));
  over.ShowWinFrame();
  over.m_imgWinFrame->setEnabled(symbol != fa::kGodOfWealth && symbol != fa::kGodOfFortune);
}

float FaResultShowMgr::move(int cell) {
  const uint8_t symbol = WheelMgr->face()[size_t(cell)];
  const std::string motion = WheelMgr->SpriteStorage->_SetWinPrefix(symbol, false);
  showStill(cell);
  m_arrResultReel[size_t(cell)]->ShowAni(motion, WheelMgr->picture(symbol));
  return m_arrResultReel[size_t(cell)]->m_imgAni->lengthOf(motion);
}

void FaResultShowMgr::uncover(int cell) {
  m_arrResultReel[size_t(cell)]->Hide();
  m_arrResultReel[size_t(cell)]->HideWinFrame();
  WheelMgr->SetSymbolVisible(cell, true);
}

void FaResultShowMgr::uncoverAll() {
  for (int cell = 0; cell < slot::kCells; ++cell) uncover(cell);
}

void FaResultShowMgr::HideAllLines() {
  m_Lines->Close(false);
  m_txtLineWin->object().parent()->setActive(false);
}

void FaResultShowMgr::Clear() {
  m_faSounds.stop();
  uncoverAll();
  HideAllLines();
  m_vecWinReel.clear();
  m_vecWinLamp.clear();
  m_iSeSymbolID = kNoSound;
  LampMgr->Clear(FaLampMgr::Normal);
}
