/*
 * Holds the slot's one shared instance, through which components find each other, and turns a
 * phase of play into the state of the bars' buttons. The button flags are members and outlive a
 * call, so a phase that sets none of them keeps those of the phase before. The information page
 * takes the place of the bars: showing it hides them, and hiding it brings them back.
 */
#include "games/slots/gravona/global_res.h"

#include "framework/game/bars/slot_bar.h"
#include "framework/game/bars/top_bar.h"
#include "framework/game/ui/more_msg.h"
#include "games/slots/gravona/active_mgr.h"
#include "games/slots/gravona/audio_mgr.h"
#include "games/slots/gravona/free_eft.h"
#include "games/slots/gravona/free_game.h"
#include "games/slots/gravona/free_select_btn_mgr.h"
#include "games/slots/gravona/gravona_mgr.h"
#include "games/slots/gravona/jp_board_mgr.h"
#include "games/slots/gravona/jp_count_down.h"
#include "games/slots/gravona/jp_eft.h"
#include "games/slots/gravona/jp_game.h"
#include "games/slots/gravona/jp_show_win.h"
#include "games/slots/gravona/msg_mgr.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/show_result.h"
#include "games/slots/gravona/show_win.h"
#include "games/slots/gravona/slot_bar_cover.h"
#include "games/slots/gravona/wheel_change.h"
#include "games/slots/gravona/wheel_mgr.h"
#include "games/slots/gravona/wild_obj_mgr.h"

REGISTER_COMPONENT(GV_GlobalRes)

void GV_GlobalRes::onCreate() { s_instance = this; }

void GV_GlobalRes::onDestroy() {
  // Tweens still running would go on working on objects of a scene that is being torn down.
  tween::killAll();
  s_instance = {};
}

void GV_GlobalRes::setSlotBtnStu(BtnState state) {
  if (!m_SlotBar) return;
  // Read anew at each call, so a change of auto spin reaches the buttons only with the next call.
  const bool isAutoSpin = GV_GameData::Instance().m_bIsAutoSpin;
  switch (state) {
    case DISABLE:
      bGoldPND = bPND = bSpinD = bSpinA = bStartD = true;
      bStartA = false;
      bAutoA = isAutoSpin;
      break;
    case WAIT_TO_SPIN:
      // Between auto spins the bets stay locked and the auto spin button stays in view; without
      // auto spin the player may change the bet.
      bGoldPND = bPND = bAutoA = isAutoSpin;
      bSpinA = bStartD = true;
      bSpinD = bStartA = false;
      break;
    case WAIT_TO_STOP:
      bGoldPND = bPND = bSpinA = bStartD = true;
      // The spin button stays enabled while the reels run, since pressing it again stops them.
      bSpinD = bStartA = false;
      bAutoA = isAutoSpin;
      break;
    case WAIT_TO_START:
    case START:
      bGoldPND = bPND = bSpinD = bStartA = true;
      bSpinA = bAutoA = false;
      // Both phases show the start button, but START is the pressed one and disables it.
      bStartD = state == START;
      break;
    // WAIT_TO_TAKE and TAKE arrive here and change only the take button below; spin, start and bet
    // buttons stay as they were.
    default:
      break;
  }
  m_SlotBarCover->SetGoldPosiNegaBtnsDisable(bGoldPND);
  m_SlotBar->SetPositiveNegativeBtnsDisable(bPND);
  m_SlotBar->SetSpinBtnDisable(bSpinD);
  m_SlotBar->SetSpinBtnActive(bSpinA);
  m_SlotBar->SetStartBtnDisable(bStartD);
  m_SlotBar->SetStartBtnActive(bStartA);
  m_SlotBar->SetAutoSpinBtnActive(bAutoA);
  // The take button can be pressed in WAIT_TO_TAKE alone. In TAKE it remains in view, disabled and
  // without its light.
  m_SlotBar->SetTakeBtnDisable(state != WAIT_TO_TAKE);
  m_SlotBar->SetTakeBtnActive(state == WAIT_TO_TAKE || state == TAKE);
  m_SlotBar->SetTakeLightActive(state == WAIT_TO_TAKE);
}

void GV_GlobalRes::GiveBarsBack() {
  // Comes before setSlotBtnStu, which reads the auto spin flag and would otherwise lock the bets
  // again.
  if (GV_GameData::Instance().m_bIsAutoSpin) m_SlotBar->OnAutoSpinBtnClicked();
  m_SlotBar->SetSpinState(PX_SlotBar::State_SpinFinish);
  setSlotBtnStu(WAIT_TO_SPIN);
  m_TopBar->SetAllBtnsDisable(false);
}

void GV_GlobalRes::SetInfoOddsAndBaseRange() {
  const GV_GameData& d = GV_GameData::Instance();
  const auto write = [](const Ref<Label>& label, int32_t number) { label->text = text::number(number); };
  // Runs one past the last symbol for the special eight's row. Each row fills three labels, so row
  // 2 writes labels 6, 7 and 8 with the odds for 5, 4 and 3 of a kind.
  for (size_t i = 0; i <= GV_Protocol::OddsNum::COUNT; ++i) {
    const size_t index = std::min<size_t>(i, GV_Protocol::OddsNum::DEF_SYMBOL_EIGHT);  // the special eight pays like it
    const GV_GameOdds& odds = d.m_GameSettings.m_vecMainSymbolOdds.at(index);
    write(m_vecOddsText[i * 3], odds.m_iOdds5Symbol);
    write(m_vecOddsText[i * 3 + 1], odds.m_iOdds4Symbol);
    write(m_vecOddsText[i * 3 + 2], odds.m_iOdds3Symbol);
  }
  // The theme must bring a base bet for each label, as at() throws on a shorter list.
  for (size_t i = 0; i < m_vecBaseText.size(); ++i) write(m_vecBaseText[i], d.m_ThemeInfo.m_vecBaseBetRange.at(i));
  const std::vector<pX_PJPLevel>& levels = d.m_ThemeInfo.m_pjpLevel;
  // The page has room for exactly two jackpot levels, so with fewer the whole section is hidden
  // and the loop below is not reached.
  m_goJPInfo->setActive(d.m_JPInfomation.m_iJPMode > 0 && levels.size() > 1);
  if (!m_goJPInfo->activeSelf()) return;
  for (size_t i = 0; i < 2; ++i) {
    write(m_vecJpLevel[i], levels[i].m_iBet);
    m_vecJpLevel[i + 2]->text = text::number(levels[i].m_iPercent) + "%";
  }
}

void GV_GlobalRes::ShowInfo() {
  if (IsInfoShown()) return HideInfo();
  m_twpInfo->reset();
  m_twpInfo->play();
  m_goInfoRoot->setActive(true);
  m_SlotBar->object().setActive(false);
  m_goActiveBar->setActive(false);
  m_goSlotBarCover->setActive(false);
}

void GV_GlobalRes::HideInfo() {
  m_twpInfo->setEnabled(false);
  // Closing during the slide would leave the page halfway; it goes back to the start for the next
  // opening.
  m_goInfoRoot->setPos(m_twpInfo->from);
  m_goInfoRoot->setActive(false);
  m_SlotBar->object().setActive(true);
  m_goActiveBar->setActive(true);
  m_goSlotBarCover->setActive(true);
}
