/*
 * Runs the egg game as a state machine. A routine grows the tree and brings in the board, then
 * each pick goes through choice, spin reply, opening and settle reply. CheckState either starts
 * the next pick or leads to the win, which stays until the player takes it. Replies and the take
 * button only set flags, and onUpdate acts on them in the state that waits for them.
 */
#include "games/slots/gravona/jp_game.h"

#include "framework/game/bars/slot_bar.h"
#include "framework/game/bars/top_bar.h"
#include "games/slots/gravona/audio_mgr.h"
#include "games/slots/gravona/client.h"
#include "games/slots/gravona/free_game.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/gravona_mgr.h"
#include "games/slots/gravona/jp_board_mgr.h"
#include "games/slots/gravona/jp_count_down.h"
#include "games/slots/gravona/jp_eft.h"
#include "games/slots/gravona/jp_show_win.h"
#include "games/slots/gravona/recv.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/send.h"

REGISTER_COMPONENT(GV_JpGame)

void GV_JpGame::onStart() {
  GlobalRes = GV_GlobalRes::Instance();
  // Idle until EnterJp, which enables the component and thereby attaches the replies.
  setEnabled(false);
}

void GV_JpGame::onEnable() {
  GV_Recv::Instance().cbJpSpinAck = {this, [this] { m_bJpSpinAck = true; }};
  GV_Recv::Instance().cbJpSettleAck = {this, [this] { m_bJpSettleAck = true; }};
}

void GV_JpGame::onDisable() { GV_Recv::Instance().cbJpSpinAck = GV_Recv::Instance().cbJpSettleAck = {}; }

void GV_JpGame::EnterJp() {
  m_bIsJpFinish = m_bJpTakeClicked = false;
  setEnabled(true);
  GlobalRes->m_SlotBar->SetTakeBtnClickedCB({this, &GV_JpGame::JpTake});
  // Set before the routine starts, so onUpdate does nothing until the routine moves on to INIT.
  m_stu = WAIT;
  start(_waitStart());
}

Routine GV_JpGame::_waitStart() {
  GV_GravonaMgr& tree = *GlobalRes->m_GravonaMgr;
  // Grows the tree at least once, then level by level with a second for each until it is at the
  // top.
  do {
    tree.GravonaLevelUp();
    co_await seconds(1);
  } while (!tree.IsGrown());
  GlobalRes->m_AudioMgr->PlaySoundByOrder(GV_AudioMgr::AlarmChannel, GV_AudioMgr::FreeAlarm, 0);
  tree.GravonaPrepareJP();
  co_await seconds(2);

  // The last game's _FadeOut left both panels at 0.
  m_cvsGrpJp->alpha = m_cvsGrpJpWin->alpha = 1;
  GlobalRes->m_AudioMgr->PlayMusicFadeIn(GV_AudioMgr::JP_BGM, 0.5f, 0.5f);
  GlobalRes->setSlotBtnStu(GV_GlobalRes::DISABLE);
  tree.GravonaJP();
  GlobalRes->m_JpEft->m_goBG->setActive(true);
  for (const Ref<Image>& image : GlobalRes->m_JpEft->m_vecJpChange) tween::color(image, {}, 0.3f).ease(Ease::Linear);
  tween::fade(m_cvsGrpWheel, 0, 0.3f);
  start(GlobalRes->m_JpEft->CoinFall());
  co_await seconds(2);
  m_stu = INIT;
}

void GV_JpGame::onUpdate() {
  switch (m_stu) {
    case NONE:
    case WAIT:
      break;
    case INIT:
      Init();
      break;
    case WAIT_CHOOSE:
      WaitChoose();
      break;
    case WAIT_SPIN_ACK:
      WaitSpinAck();
      break;
    case WAIT_OPEN:
      // The settle request waits until the chosen egg has been fully shown.
      if (!GlobalRes->m_JpEft->GetEggOpenOk()) break;
      m_stu = WAIT_SETTLE_ACK;
      GV_Send::Send_JpSettleReq();
      break;
    case WAIT_SETTLE_ACK:
      if (m_bJpSettleAck) m_stu = CHECK_STATE;
      break;
    case CHECK_STATE:
      CheckState();
      break;
    case SHOW_WIN:
      // Leaving the state first makes sure that the routine is started once and not on every
      // frame.
      m_stu = WAIT;
      start(_delayShowWin());
      break;
    case JP_END:
      if (!m_bJpTakeClicked) break;
      m_stu = WAIT;
      setEnabled(false);
      start(_FadeOut());
      break;
  }
}

void GV_JpGame::Init() {
  gravona::data().m_bChargeFailed = false;
  // Cleared for every pick. A flag left from the pick before would let WaitSpinAck open the egg
  // with the old content.
  m_bJpSpinAck = m_bJpSettleAck = false;
  GlobalRes->m_JpEft->BeginChoice();
  GlobalRes->m_jpCountDown->CountStart();
  m_stu = WAIT_CHOOSE;
}

void GV_JpGame::WaitChoose() {
  GV_JpEft& board = *GlobalRes->m_JpEft;
  // Takes the flag and clears it in one step. If the player has clicked already, the random choice
  // has no effect.
  if (std::exchange(GlobalRes->m_jpCountDown->m_bCountOver, false)) board.ChooseAny();
  if (!board.IsChosen()) return;
  GlobalRes->m_jpCountDown->CountClose();
  m_stu = WAIT_SPIN_ACK;
  // Sent once per pick, as the state has moved on by the next frame.
  GV_Send::Send_JpSpinReq();
}

void GV_JpGame::WaitSpinAck() {
  if (!m_bJpSpinAck) return;
  GlobalRes->m_JpEft->OpenEgg(gravona::data().m_iThisChickenNum);
  if (gravona::data().m_iNextStatus != GV_Protocol::PLAYER_STATE_JPGAME) GlobalRes->m_jpBoardMgr->StopUpdate();
  m_stu = WAIT_OPEN;
}

// As long as the next status is the tree jackpot there is another pick; otherwise the boards
// freeze with the win and the remaining eggs are shown.
void GV_JpGame::CheckState() {
  if (gravona::data().m_iNextStatus == GV_Protocol::PLAYER_STATE_GARVONA_JP) {
    m_stu = INIT;
    return;
  }
  m_stu = WAIT;
  GlobalRes->m_jpBoardMgr->StopUpdateAndShowFinal();
  start(_delayShowAllChicken());
}

Routine GV_JpGame::_delayShowAllChicken() {
  co_await seconds(0.5);
  // The hits are marked while the unpicked eggs are still closed, since the marks go by content.
  GlobalRes->m_JpEft->ShowHits();
  GlobalRes->m_JpEft->OpenRemainEgg();
  co_await seconds(3);
  m_stu = SHOW_WIN;
}

Routine GV_JpGame::_delayShowWin() {
  const GV_GameData& d = gravona::data();
  GlobalRes->m_AudioMgr->StopMusic();
  GlobalRes->m_AudioMgr->Play(GV_AudioMgr::JP_award, false, 0.5f);
  GlobalRes->m_jpShowWin->ShowJpWinPanel(d.m_iJpWinType, d.m_iJpWin, GlobalRes->m_JpEft->m_bisSpecial, d.m_iJpBonusWin);
  // Shows the jackpot and the bonus as one sum, 500 and 200 as 700. In a free game the bar's win
  // is left alone.
  if (!GlobalRes->m_FreeGame->m_bisFreeGame) GlobalRes->m_SlotBar->SetWinMoneyNow(d.m_iJpWin + d.m_iJpBonusWin);
  co_await seconds(5);
  m_stu = JP_END;
  GlobalRes->setSlotBtnStu(GV_GlobalRes::WAIT_TO_TAKE);
}

void GV_JpGame::JpTake() {
  GlobalRes->setSlotBtnStu(GV_GlobalRes::TAKE);
  // Only noted here; onUpdate ends the game when it is in JP_END.
  m_bJpTakeClicked = true;
  GlobalRes->m_TopBar->SetMoneyNow(Gravona::GV_Client::Money());
  GlobalRes->m_AudioMgr->Play(GV_AudioMgr::Spin, false, 0.5f);
}

Routine GV_JpGame::_FadeOut() {
  constexpr float fade = 2, handOver = 1;  // the reels are back while the eggs still fade
  GlobalRes->m_AudioMgr->Play(GV_AudioMgr::JP_change, false, 0.5f);
  GlobalRes->m_GravonaMgr->GravonaLevelDown();
  GlobalRes->m_jpShowWin->_setWinPartical(false);
  for (const Ref<Panel>& panel : {m_cvsGrpJp, m_cvsGrpJpWin}) tween::fade(panel, 0, fade);
  for (const Ref<Image>& image : GlobalRes->m_JpEft->m_vecJpChange) tween::color(image, {1, 1, 1, 0}, handOver);
  tween::fade(m_cvsGrpWheel, 1, handOver);
  co_await seconds(handOver);
  // Waits until here because it writes the current values over the win on the board that was hit.
  GlobalRes->m_jpBoardMgr->CanUpdate();
  // Set after 1 s of the 2 s fade, so whoever waits for it goes on while the eggs are still
  // fading.
  m_bIsJpFinish = true;
}
