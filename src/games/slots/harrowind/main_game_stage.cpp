#include "games/slots/harrowind/main_game_stage.h"

#include "games/slots/common/rules/bets.h"
#include "games/slots/harrowind/bonus_kitchen_stage.h"
#include "games/slots/harrowind/bonus_lion_stage.h"
#include "games/slots/harrowind/bonus_xmas_stage.h"
#include "games/slots/harrowind/fever_game_stage.h"
#include "games/slots/harrowind/line_pattern_model.h"
#include "games/slots/harrowind/slot_mgt.h"
#include "games/slots/harrowind/you_win.h"

REGISTER_COMPONENT(Harrowind::MainGameStage)

namespace Harrowind {

using enum Define::PrizeType;

MainGameStage::MainGameStage() {
  rules.cleanScreenHasMusic = rules.keepsLastBet = false;
  rules.firstTotal = 0;
  m_seat.belowGate = plexaslib::GameErrorCode::BET_ERROR;
  m_seat.aboveGate = plexaslib::GameErrorCode::EXPIRE_MAX_CREDIT;
}

// --- joining

void MainGameStage::setUp() {
  SndMgr->StopSound();
  m_slotMgt->readyMain();
  for (BonusStage* bonus : {bonusOf(PRIZE_BONUS_XMAS), bonusOf(PRIZE_BONUS_LION), bonusOf(PRIZE_BONUS_KITCHEN)})
    bonus->hide();
  m_stageFeverGame->hide();
  ShowMainLayer(true);
  constexpr size_t kLengths = 3;
  std::vector<std::vector<int32_t>> pays;
  for (int symbol = Define::SYMBOL_LION; symbol <= Define::SYMBOL_LAMP; ++symbol) {
    Odds ofLine = lineOdds(odds(), symbol);
    ofLine.resize(kLengths);
    pays.emplace_back(ofLine.rbegin(), ofLine.rend());
  }
  InfoMgr->SetInfoOdds(pays);
}

Routine MainGameStage::resume() {
  const int32_t prize = PRIZE_FEVER_GAME + recovery().m_recoverState - Define::RECOVER_FEVER_GAME;
  if (prize < PRIZE_FEVER_GAME || prize > PRIZE_BONUS_KITCHEN) {
    m_slotMgt->SetEndFace(play.m_vecReelMatrix);
    Link->ready();
    co_return;
  }
  restoreRound();
  Link->ready();
  co_await special(prize, true);
  _updUsrMoney();
  releaseBet();
}

void MainGameStage::ShowMainLayer(bool isShown) { m_panelLayers->setActive(isShown); }

// --- a spin

void MainGameStage::clearShow() {
  SlotRound::clearShow();
  m_slotMgt->m_listenModel->Reset();
  m_youWin->Hide();
}

void MainGameStage::_initShow(bool isFree) {
  SndMgr->StopMusic();
  SndMgr->StopSound();
  SlotRound::_initShow(isFree);
}

void MainGameStage::onRest() { m_youWin->rest(); }

void MainGameStage::onSpin() { SndMgr->PlayBGM("SD_10Wheel"); }

// The teaser plays in full in turbo mode; otherwise the player may cut it short once it has begun.
Routine MainGameStage::beforeStop() {
  constexpr float kBeforeTeaser = 1.5f, kUsualWait = 0.55f, kTurboWait = 0.3f;
  m_slotMgt->readyMain();
  const FeverLikeInfo like = GetFeverLikeInfo(play.m_vecReelMatrix);
  rules.stopWait = like.symbol ? 0 : kUsualWait;
  rules.turboWait = like.symbol ? 0 : kTurboWait;
  if (!like.symbol) co_return;
  co_await seconds(kBeforeTeaser);
  m_slotMgt->tease(like);
  if (!Bars->isTurboMode()) co_return;
  stopReels(false);
  co_await WheelMgr->atRest();
}

Routine MainGameStage::conclude() {
  constexpr double kMusicEnds = 0.2, kAfterStop = 0.25, kAfterListening = 0.3, kBeforeWin = 0.5, kAfterAutoWin = 2;
  const CMD_MainSpinAck& ack = m_cmdMainSpinAck;
  const int32_t prize = ack.m_prizeType, win = ack.m_totalWin;
  const bool hasBonus = prize >= PRIZE_BONUS_XMAS && prize <= PRIZE_BONUS_KITCHEN;
  co_await seconds(kMusicEnds);
  SndMgr->StopMusic();
  co_await seconds(m_slotMgt->m_listenModel->isSuccess() ? kAfterListening : kAfterStop);
  m_slotMgt->m_listenModel->Reset();

  if (prize != PRIZE_FEVER_GAME) {
    co_await m_linePatternCtl->Play(ack.m_mainReelFace, ack.m_lineInfo, prize);
    if (prize == PRIZE_WIN) playWinSound();
    co_await m_linePatternCtl->effects();
  }
  showWinNow(win);
  if (win > 0) co_await seconds(kBeforeWin);
  requestSettle();
  if (!hasBonus && (isLarge(win) || prize == PRIZE_ALL_SAME))
    co_await showLargeWin(win, ack.m_lineInfo, ack.m_mainReelFace);
  Bars->count(win, Purse::Rolling);

  if (prize == PRIZE_FEVER_GAME || hasBonus) {
    co_await special(prize, false);
    _updUsrMoney();
  } else if (isAutoSpin() && win > 0) {
    co_await seconds(kAfterAutoWin);
  }
  releaseBet();
}

void MainGameStage::playWinSound() {
  constexpr int32_t kOwnSoundAbove = 9, kSmallAbove = 4;
  const std::vector<CMD_LineInfo>& lines = m_cmdMainSpinAck.m_lineInfo;
  const int symbol = GetMaxLineWinSymbol(lines, m_cmdMainSpinAck.m_mainReelFace);
  if (symbol < 0) return;
  const int32_t times = play.m_iTotalBet > 0 ? play.m_iTotalWin / play.m_iTotalBet : 0;
  if (times > kOwnSoundAbove || lines.at(size_t(GetMaxLineWinIndex(lines))).m_lineLen == slot::kReels)
    m_linePatternCtl->playSymbolWinSound(symbol);
  else
    SndMgr->PlayBGM(times > kSmallAbove ? "SD_23Small" : "SD_23SSmall");
}

bool MainGameStage::isLarge(int32_t win) const {
  constexpr float kLargeAbove = 10;
  return slot::winRate(win, play.m_iTotalBet) > kLargeAbove;
}

Routine MainGameStage::showLargeWin(int32_t win, std::vector<CMD_LineInfo> lines, slot::Face face) {
  const int symbol = GetMaxLineWinSymbol(lines, face);
  return m_youWin->PlayYouWin(win, isPicture(symbol) ? m_slotMgt->picture(uint8_t(symbol)) : nullptr);
}

// --- the fever and the bonus games

BonusStage* MainGameStage::bonusOf(int32_t prizeType) const {
  if (prizeType == PRIZE_BONUS_XMAS) return m_stageBonusXmas.get();
  if (prizeType == PRIZE_BONUS_LION) return m_stageLion.get();
  return m_stageKitchen.get();
}

Routine MainGameStage::special(int32_t prizeType, bool isRecovered) {
  Bars->SetBtnState(SlotBars::START_UNENABLE);
  if (prizeType == PRIZE_FEVER_GAME) return m_stageFeverGame->play(isRecovered);
  return bonusOf(prizeType)->play(isRecovered);
}

void MainGameStage::addWin(int32_t win) {
  Bars->bottom().AddWinMoney(win);
  Bars->count(win, Purse::Rolling);
}

}  // namespace Harrowind
