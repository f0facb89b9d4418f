#include "games/slots/common/remblo/main_game.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/config/refusal.h"
#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/common/remblo/rules/scatters.h"

using namespace remblo;

RembloMainGame::RembloMainGame(const Traits& traits) : m_traits(traits) {
  using plexaslib::GameErrorCode;
  rules.jackpot = {JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, BROADCAST_JP};
  rules.limitsAreCredits = true;
  rules.turboWait = 0;
  rules.freeWait = 1;
  m_seat.gateLeaves = true;
  rules.quietChannels = {Slot_SoundMgr::kWinChannel, 2, RembloResultShowMgr::kKindChannel};
  refusals = {.messages = {{int32_t(ErrorCode::CHARGE_LACK_MONEY), GameErrorCode::ERRORID_COIN_NOT_ENOUGH}},
              .others = [](int32_t code) { return refusalText(ErrorCode(code)); }};
  for (int32_t code = 0; code <= int32_t(ErrorCode::CHARGE_BET_ILLEGAL); ++code)
    refusals.messages[code] = GameErrorCode::BET_ERROR_DATA;
}

void RembloMainGame::onStart() {
  Reels->symbols = m_traits.symbols;
  SlotRound::onStart();
  Bars->baseChanged.add({this, &RembloMainGame::onGoldSymPosiNegaBtnClick});
  FreeUICtrl->chosen.add({this, [this](FreeType type) { m_iFreeSelectType = type; }});
}

// --- joining

void RembloMainGame::setUpBets() {
  const std::vector<int32_t>&bets = room.m_vecBetLevel, &bases = m_join.m_ThemeSetting.m_vec_iBaseBetLevel;
  const int32_t base = m_join.m_RecoverBet.m_iBaseBet;
  SlotBar->SetBetLevel(bets);
  SlotBar->SetBaseLevel(bases);
  SlotBar->SetBaseForce(base != 0 ? base : bases.back());
  SlotBar->SetBetForce(std::ranges::count(bets, play.m_iRecoveredBet) ? play.m_iRecoveredBet : bets.front());
}

void RembloMainGame::setUp() {
  fillInfo();
  Reels->isMainGame = true;
  followBase();
  takeMainStrips();
  resetFreeShows();
  FreeUICtrl->Init();
  SlotBar->SetFreeTime(0, 0);
  const GameSettings& game = m_join.m_GameSetting;
  Pool->SetFirstInit(game.m_iRembloJPInit, game.m_vec_iRembloJPRatioLevel, SlotBar->GetNowBase());
  SndMgr->PlayBGM("BGM_MAIN");
}

void RembloMainGame::fillInfo() {
  const std::vector<int32_t>& bases = m_join.m_ThemeSetting.m_vec_iBaseBetLevel;
  std::vector<int32_t> withExtra = bases;
  for (int level = 0; int32_t& base : withExtra) base += entryOf(m_join.m_Extra.m_vec_iExtraBet, level++);

  std::vector<std::vector<int32_t>> rows;
  for (const auto& symbol : m_join.m_GameSetting.m_vec_stMainSymbolOdds) rows.push_back(symbol.m_vecOdds);
  InfoMgr->SetInfoOdds(rows);
  InfoMgr->tell("bases", bases);
  InfoMgr->tell("red values", m_join.m_GameSetting.m_vec_iScatterOddsLevel);
  InfoMgr->tell("bases with the extra bet", withExtra);
  InfoMgr->tell("purple values", m_join.m_Extra.m_vec_iExtraScatterOddsLevel);
}

Routine RembloMainGame::resume() {
  constexpr double kReadyTime = 0.5, kLookTime = 2, kWinRollTime = 2;
  const bool isUnderWay = play.m_iState == GAME_STU_FREEGAME;
  showButtons(SlotBars::DISABLE);
  invoke({this,
          [this] {
    Link->ready();
    MustHit->show(moment());
  }},
         kReadyTime);
  if (!isUnderWay && play.m_iState != GAME_STU_FREEGAME_SELECT) {
    SlotBar->SetWinMoneyRollingTime(kWinRollTime);
    Reels->show(play.m_vecReelMatrix = play.m_vecCopyForMainFace, shownValues());
    co_await awaitOffer();
    co_return;
  }
  restoreRound();
  m_iBet = play.m_iRecoveredBet;
  play.m_iTotalBet = SlotBar->GetNowTotalBetWithoutExtraBet();
  Reels->show(play.m_vecReelMatrix, shownValues());
  if (!isUnderWay) co_await seconds(kLookTime);
  co_await playFreeGames(isUnderWay);
  if (play.m_iState == GAME_STU_JPGAME) co_await jackpotGame();
}

Routine RembloMainGame::awaitOffer() { co_return; }

MustHitJackpot::Moment RembloMainGame::moment() const {
  if (!m_JoinLobbyComplete) return MustHitJackpot::NotJoined;
  if (play.m_iState == GAME_STU_JPGAME) return MustHitJackpot::JackpotGame;
  const bool isFree = play.m_iState == GAME_STU_FREEGAME_SELECT || play.m_iState == GAME_STU_FREEGAME;
  return isFree ? MustHitJackpot::InPlay : MustHitJackpot::AtRest;
}

// --- the base

void RembloMainGame::onGoldSymPosiNegaBtnClick() {
  if (step() != WAIT_SPIN_CLICK) return;
  SndMgr->StopSound();
  SndMgr->Play(SlotBar->GetPreBaseIndex() < SlotBar->GetNowBaseIndex() ? "SE_GOLDEN_SYMBOL_UP"
                                                                       : "SE_GOLDEN_SYMBOL_DOWN");
  _initShow(false);
  followBase();
  ActiveMgr->ShowActiveBar();
  checkMoney();
  Pool->ChangeValue(SlotBar->GetNowBase());
}

void RembloMainGame::followBase() {
  if (SlotBar->GetNowBaseIndex() <= kTopLevel) Reels->level = SlotBar->GetNowBaseIndex();
  ActiveMgr->SetActiveAndTopJp(SlotBar->GetNowBaseIndex());
}

void RembloMainGame::takeMainStrips() {
  Reels->isExtraBet = SlotBar->isExtraBetOn();
  Reels->SetReelChain(Reels->isExtraBet ? m_ReelInfo.m_vec_stExtraBetMainReel : m_ReelInfo.m_vecMainReel);
}

// --- a spin

void RembloMainGame::onSpin() {
  ScatterAnimMgr->StopPreview();
  ActiveMgr->HideActiveBar();
  spinReels();
}

void RembloMainGame::spinReels() {
  Reels->isFast = {this, [this] { return SlotBar->isFastMode(); }};
  Reels->spin(m_iFreeSelectType == NormalFree
                  ? std::vector{m_iAllRedScatterOdds}
                  : passingValues(SlotBar->GetNowBase(), Reels->isExtraBet && Reels->isMainGame));
}

Values RembloMainGame::shownValues() const { return CombineReel(m_Scatters, m_iFreeSelectType); }

void RembloMainGame::stopReels(bool atOnce) { Reels->stopOn(play.m_vecReelMatrix, shownValues(), atOnce); }

Routine RembloMainGame::afterSettle() {
  if (play.m_iState == GAME_STU_MUSTJPGAME) {
    MustHit->hit();
    Link->request(MUSTHITBY_JPGAME_SPIN, Link->count.now);
    co_await answer();
    co_await MustHit->reward(m_iMustHitJPWin);
    Link->request(MUSTHITBY_JPGAME_SETTLE, Link->count.now);
    co_await answer();
  }
  Reels->show(play.m_vecReelMatrix, shownValues());
}

// Five of a kind have a sound of their own.
void RembloMainGame::playWinSound() {
  const auto isFive = [](const LineInfo& line) { return line.m_iWinLines >= slot::kReels; };
  if (std::ranges::none_of(m_vecLineInfo, isFive)) playOddsSound(play.m_iTotalWin);
}

void RembloMainGame::playOddsSound(int32_t win) {
  static constexpr const char* clips[] = {"SE_WIN_SMALL_ODDS", "SE_WIN_MIDDLE_ODDS", "SE_WIN_BIG_ODDS",
                                          "SE_WIN_SUPER_ODDS"};
  const int tier = slot::tierOf(slot::winRate(win, play.m_iTotalBet), rules.oddsSounds);
  SndMgr->playOn(Slot_SoundMgr::kWinChannel, clips[std::max(tier, 0)]);
}

Routine RembloMainGame::showWins() {
  return Wins->ShowResult(play.m_vecReelMatrix, m_vecLineInfo, bannerOf(play.m_iTotalWin) < 0);
}

int RembloMainGame::bannerOf(int32_t win) const {
  const int reached = slot::tierOf(slot::winRate(win, play.m_iTotalBet), manners.banners);
  return reached < 0 ? reached : manners.leastBanner + reached;
}

Routine RembloMainGame::showYouWin() {
  if (const int tier = bannerOf(play.m_iTotalWin); tier >= 0) co_await showBanner(tier, play.m_iTotalWin, true);
}

Routine RembloMainGame::jackpotGame() {
  MustHit->show(MustHitJackpot::JackpotGame);
  co_await SlotRound::jackpotGame();
  MustHit->show(MustHitJackpot::InPlay);
}

void RembloMainGame::clearShow() {
  SlotRound::clearShow();
  Wins->Clear();
  PoolShows->Clear();
}
