#include "games/slots/fernwick_plus/main_game.h"

#include <algorithm>

#include "framework/game/show/slot_reward_manager.h"
#include "games/slots/common/trucks/rules/local_server.h"
#include "games/slots/fernwick_plus/bg_change_mgr.h"
#include "games/slots/fernwick_plus/show_result.h"
#include "games/slots/fernwick_plus/will_big_win_effect_mgr.h"

REGISTER_COMPONENT(FRWP_MainGame)

using namespace trucks;

constexpr int32_t kExhaust = 0, kSiren = 1;  // channels

static FRWP_BgChangeMgr::BgIndex lookOf(const FRWP_Look& look) {
  return look.ucBackgroundMode == 1 ? FRWP_BgChangeMgr::SUNSET : FRWP_BgChangeMgr::DAYLIGHT;
}

FRWP_MainGame::FRWP_MainGame() {
  constexpr int32_t kVoice = 2;  // which may speak to its end
  std::ranges::replace(rules.quietChannels, kVoice, kExhaust);
}

void FRWP_MainGame::connect() {
  Truck_MustHitGame::connect();
  Link->on<FRWP_JoinData>(G2U_JOIN_LOBBY_COMPLETE, {this, [this](const FRWP_JoinData& join) {
    m_look = join.m_look;
    takeSettings(join.m_count, join.m_gameInfo);
    takeJoin(join.m_seat, join.m_last, join.m_themeSetting, join.m_jackpot);
  }}).head(&resultHead);
  onAnswer<FRWP_SpinData>(G2U_MAINGAME_SPIN_ACK, {this, [this](const FRWP_SpinData& spin) {
    m_look = spin.m_look;
    takeSpin(spin.m_ubState, spin.m_vecMainReelFace, spin.m_wins);
  }});
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(U2G_CHEATKEY_REQ, key); }});
  open(fernwick_plus::kGame.id, fernwick_plus::kGame.name,
       std::make_unique<trucks::LocalServer<FRWP_JoinData, FRWP_SpinData>>(fernwick_plus::kGame));
}

void FRWP_MainGame::setUp() {
  m_WillBigWinEffectMgr->reset();
  m_BgChangeMgr->PlayBgChange(lookOf(m_look), true);
  Truck_MustHitGame::setUp();
}

Routine FRWP_MainGame::resume() {
  OwnResults->setMultiples(m_look.m_vec_ucLastWildMultiple, true);
  co_await Truck_MustHitGame::resume();
  OwnResults->showRecovered();
}

const char* FRWP_MainGame::music() const { return m_BgChangeMgr->music(); }

// --- the announcement of a large win

Routine FRWP_MainGame::beforeStop() {
  _updUsrMoney();  // the reels may turn for seconds yet
  m_BgChangeMgr->PlayBgChange(lookOf(m_look), false);
  m_bTriggerWillBigWinFeature = announces();
  OwnResults->setMultiples(m_look.m_vec_ucLastWildMultiple,
                           isAutoSpin() && !m_bTriggerWillBigWinFeature && winTier() < 0);
  if (m_bTriggerWillBigWinFeature) co_await willBigWin();
}

bool FRWP_MainGame::announces() const {
  const int32_t odds = winOdds(), drawn = Random::global().range(1, 100);
  return odds >= 10 && !m_BgChangeMgr->GetNowIsChanging() &&
         drawn <= (odds < 20   ? m_iThreshold_10_To_19
                   : odds < 30 ? m_iThreshold_20_To_29
                   : odds < 50 ? m_iThreshold_30_To_49
                               : m_iThreshold_50_Up);
}

Routine FRWP_MainGame::willBigWin() {
  m_WillBigWinEffectMgr->PlayFireEffect(true);
  SndMgr->playOn(kSiren, "Siren");
  co_await seconds(2);
  SndMgr->StopSoundByOrder(kSiren);
  SndMgr->playOn(kExhaust, "Exhaust");
  m_WillBigWinEffectMgr->PlayScreenShakeEffect(true);
  co_await seconds(3);
  m_WillBigWinEffectMgr->PlayFireEffect(false);
  m_WillBigWinEffectMgr->PlayScreenShakeEffect(false);
  stopReels(true);
}

void FRWP_MainGame::stopReels(bool atOnce) {
  if (WheelMgr->canStop() || atOnce) Truck_MustHitGame::stopReels(atOnce);
}

// --- wins

Routine FRWP_MainGame::afterSettle() {
  if (play.m_iState == GAME_STU_MUSTJPGAME) SndMgr->StopMusic();
  return Truck_MustHitGame::afterSettle();
}

void FRWP_MainGame::payWin() {
  if (!isAutoSpin()) return Truck_MustHitGame::payWin();
  Bars->bottom().SetWinMoneyNow(play.m_iTotalWin);
  rollCredit();
}

int FRWP_MainGame::winTier() const {
  const auto above = std::ranges::upper_bound(m_vecWinOdds, winOdds());
  return play.m_iTotalWin > 0 ? int(above - m_vecWinOdds.begin()) - 1 : -1;
}

Routine FRWP_MainGame::ShowWinEft() {
  using enum Common_SlotRewardManager::AnimatorCtrl;
  static constexpr Common_SlotRewardManager::AnimatorCtrl levels[] = {YouWin_Loop, YouWin_LevelUp, BigWin_LevelUp,
                                                                      MegaWin_LevelUp};
  const int tier = winTier();
  if (tier < 0) co_return;
  if (isAutoSpin()) Bars->bottom().SetAutoSpinBtnActive(false);
  co_await seconds(Results->haveWild() ? 4 : 1);
  Reward->RewardShowWin(play.m_iTotalWin, levels[tier], true, tier > 0, true);
  if (tier > 0) Bars->SetBtnState(SlotBars::SKIP);
}

// Until the show of a large win is over; with a wild it begins later.
Routine FRWP_MainGame::winShow() {
  if (const int tier = winTier(); tier >= 0) co_await seconds(1 + 2 * tier + (Results->haveWild() ? 3 : 0));
  co_await until({Reward.get(), &Common_SlotRewardManager::IsRewardEnd});
}

Routine FRWP_MainGame::lookAtWin() {
  const bool hasWon = play.m_iTotalWin > 0;
  const double rolled = Clock::now() + winRollTime();
  co_await winShow();
  if (hasWon) co_await until({this, [rolled] { return Clock::now() >= rolled; }});
  co_await seconds(!isAutoSpin() ? 0.1 : hasWon ? 1.9 : 0.5);
}

Routine FRWP_MainGame::delayToJP() {
  if (winTier() < 0) co_await seconds(play.m_iTotalWin > 0 ? 2 : 0.1);
  co_await winShow();
  if (winTier() >= 0) co_await seconds(1);
  SndMgr->StopMusic();
}
