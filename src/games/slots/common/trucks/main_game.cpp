#include "games/slots/common/trucks/main_game.h"

#include "app/text/localization_system.h"
#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/common/rules/rows_from_top.h"

using namespace trucks;

namespace trucks {

CommandHead resultHead(GameLink::Command& reply) { return {.result = reply.ReadInt16()}; }

}  // namespace trucks

Truck_MainGame::Truck_MainGame() {
  rules.freeStartState = rules.freeState = -1;
  rules.jackpotState = PLAYER_STATE_JPGAME;
  rules.jackpot = {U2G_JPGAME_START_REQ, U2G_JPGAME_SPIN_REQ,   U2G_JPGAME_SETTLE_REQ, G2U_JPGAME_START_ACK,
                   G2U_JPGAME_SPIN_ACK,  G2U_JPGAME_SETTLE_ACK, G2U_BROADCAST_JP_ACK};
  rules.bannerStopsMusic = rules.cleanScreenHasMusic = false;  // it plays on unheard, and comes back with the next rest
  rules.quietChannels = {Slot_SoundMgr::kWinChannel, 2, 3, 4, kScoreSound, 7};
}

// --- the server

void Truck_MainGame::connect() {
  if (Link->rules.head == &CommandHead::withResult) Link->rules.head = &resultHead;
  onAnswer(G2U_MAINGAME_SETTLE_ACK, Callback<void()>{this, [this] { answered(); }});
  Results->says = {this, &Truck_MainGame::say};
  m_seat.cleared.add({this, [this] { askForSpin(10); }});
}

void Truck_MainGame::takeJoin(const SeatInfo& seat, const LastSpin& last, const ThemeInfo& theme,
                              const JackpotInfo& jackpot) {
  play = {.m_iState = seat.m_ubState,
          .m_iRecoveredBet = seat.m_uwMainGameBet,
          .m_vecCopyForMainFace = checked(slot::lastFace(last.m_vecMainReelFace, &slot::from_top::faceOf))};
  room = {theme.m_uwRatio,           theme.m_iMinGate,
          theme.m_iMaxGate,          {theme.m_vecBetLevel.begin(), theme.m_vecBetLevel.end()},
          jackpot.m_iJpMode,         jackpot.m_vecPJPLevel,
          jackpot.m_curJPBoardValues};
  m_iNoWin3Times = 0;
  joinComplete();
}

void Truck_MainGame::takeSpin(uint8_t state, const std::vector<uint8_t>& face, const SpinWins& wins) {
  constexpr size_t kEntries = 2 * kLines;
  if (wins.m_vecLineInfo.size() > kEntries) throw Error("there are no such lines");
  play.m_vecReelMatrix = checked(slot::from_top::faceOf(face));
  play.m_iState = state;
  m_wins = wins;
  takeWin(int32_t(wins.m_uiWin), -1, false);
}

std::string Truck_MainGame::errorText(int32_t errCode) const {
  std::string words(slot::refusal::idOf(errCode));
  if (errCode == ERR_NUM_MUSTHITBY_JP_GET_WIN_WRONG_PLAYER) words = "id_refused_jp_win";
  if (errCode == ERR_NUM_MUSTHITBY_JP_GET_WIN_WRONG_STATUS) words = "id_refused_jp_state";
  return words.empty() ? GameLink::errorText(errCode) : LocalizationSystem::GetLocalizedValue(words);
}

void Truck_MainGame::onRefused(int32_t code, uint8_t type) {
  SlotRound::onRefused(code, type);
  if (type == G2U_MAINGAME_SPIN_ACK) endLoops();
}

void Truck_MainGame::requestSpin() { ask(U2G_MAINGAME_SPIN_REQ, G2U_MAINGAME_SPIN_ACK, uint16_t(play.m_iBet)); }
void Truck_MainGame::requestSettle() { ask(U2G_MAINGAME_SETTLE_REQ, G2U_MAINGAME_SETTLE_ACK); }

// --- a spin

// Of a spin that didn't come to its end, engines and sirens go on.
void Truck_MainGame::endLoops() {
  for (const int32_t channel : rules.quietChannels) SndMgr->StopSoundByOrder(channel);
}

void Truck_MainGame::setUp() {
  endLoops();
  SndMgr->PlayBGM(music());
  askForSpin(0);
}

void Truck_MainGame::onRest() {
  if (!SndMgr->isBGMPlaying()) SndMgr->PlayBGM(music());
  Results->goOn();
}

void Truck_MainGame::onBannerLeft() {
  m_winEft.stop();
  m_wildSound.stop();
  SlotRound::onBannerLeft();
  SndMgr->SetBGMVolOrResume(1);
}

void Truck_MainGame::onSpin() {
  constexpr int32_t kPatience = 2;
  hush();
  SndMgr->SetBGMVolOrResume(1);
  if (m_iNoWin3Times <= kPatience) return;
  m_iNoWin3Times = 0;
  SndMgr->playOn(2, "ComeBaby");
}

Routine Truck_MainGame::conclude() {
  requestSettle();
  co_await answer();
  co_await afterSettle();
  if (play.m_iTotalWin > 0) {
    showWin();
  } else {
    ++m_iNoWin3Times;
    askForSpin(10);
  }
  if (play.m_iState == rules.jackpotState) {
    co_await delayToJP();
    co_return;
  }
  co_await lookAtWin();
  _updUsrMoney();
  releaseBet();
}

void Truck_MainGame::showWin() {
  m_iNoWin3Times = 0;
  if (MoreMsg) MoreMsg->ShowMsg(rate());
  invoke({this, &Truck_MainGame::closeCheer}, rules.cheerTime);
  Results->ShowWinLine(m_wins, play.m_iTotalBet);
  if (Results->haveWild()) {
    SndMgr->Play("WildSymbol");
    m_wildSound = start(wildSound());
  } else {
    if (Results->have3Car()) SndMgr->playOn(2, "ThreeTrucks", 0.8f);
    SndMgr->playOn(kWinVoice, "Line", 1);
  }
  payWin();
  m_winEft = start(ShowWinEft());
}

void Truck_MainGame::payWin() {
  SpinBar& bar = Bars->bottom();
  SndMgr->Play("Score", 1, true, kScoreSound);
  bar.SetFinishRollingCB({this, [this] { SndMgr->StopSoundByOrder(kScoreSound); }});
  bar.SetWinMoneyRollingTime(0.2);
  bar.SetWinMoney(play.m_iTotalWin);
  rollCredit();
}

void Truck_MainGame::rollCredit() {
  Bars->SetMoneyRollingTime(winRollTime());
  Bars->count(play.m_iTotalWin, Purse::Rolling);
}

int32_t Truck_MainGame::winOdds() const { return play.m_iTotalBet > 0 ? play.m_iTotalWin / play.m_iTotalBet : 0; }

Routine Truck_MainGame::wildSound() {
  co_await seconds(0.5);
  for (const char* voice : {"OhYes", "Speaker2", "Tires3"}) {
    SndMgr->playOn(kWinVoice, voice, 1);
    co_await seconds(SndMgr->lengthOf(voice));
  }
}

Routine Truck_MainGame::ShowWinEft() {
  const int tier = WinMgr->tierOf(float(winOdds()));
  if (tier < 0) co_return;
  co_await seconds(1);
  SndMgr->SetBGMVolOrResume(0);
  co_await showBanner(tier, play.m_iTotalWin, false);
}

float Truck_MainGame::winMusicTime() const {
  const int tier = WinMgr->tierOf(float(winOdds()));
  return tier < 0 ? 0 : SndMgr->lengthOf(WinMgr->m_vecSound.at(size_t(tier)));
}

Routine Truck_MainGame::delayToJP() {
  const float music = winMusicTime();
  co_await seconds(music > 0 ? music : play.m_iTotalWin > 0 ? 2 : 0.1);
}

Routine Truck_MainGame::jackpotGame() {
  SndMgr->StopSoundByOrder(kWinVoice);
  start(JP_Win_to_Zero());
  co_await SlotRound::jackpotGame();
}

// The bar still shows the win when the jackpot game begins.
Routine Truck_MainGame::JP_Win_to_Zero() {
  co_await frame();
  Bars->bottom().SetWinMoneyNow(play.m_iTotalWin);
  co_await seconds(2);
  hush();
  Bars->bottom().SetWinMoneyNow(0);
}

void Truck_MainGame::clearShow() {
  m_winEft.stop();
  m_wildSound.stop();
  Results->InitShowResult();
  SlotRound::clearShow();
}
