/*
 * Plays the bonus game as one long routine. play() opens the scene and then loops over pick(),
 * which waits for a click, sends one request for the result and one to settle it, and shows the
 * chest in between. A star, or a set of chests that are all open, leads to fresh chests; a state
 * other than GAME_STU_BONUSGAME ends the game with the total and reset(). Clicks only set
 * m_bStarted and m_iClickChestInx, which the routines wait on. Results, lives and state are read
 * from Round.
 */
#include "games/slots/murrelin/bonus_ctrl.h"

#include <algorithm>

#include "games/slots/murrelin/main_game.h"

REGISTER_COMPONENT(Murrelin_BonusCtrl)

using enum FeverProtocol::BonusSymbol;

static void restart(const Ref<Object>& effect) {
  effect->setActive(false);
  effect->setActive(true);
}

void Murrelin_BonusCtrl::onCreate() {
  for (const Ref<Murrelin_BonusChestHnd>& chest : m_vecChestHnd)
    chest->landed.set({this, [this](int32_t symbol) {
      // The shark has no sound here, because react() plays SYMBOL_EXIT as soon as the chest is
      // open.
      if (symbol != BONUS_SYMBOL_EXIT)
        play(symbol == BONUS_SYMBOL_CORAL   ? "SYMBOL_CORAL"
             : symbol == BONUS_SYMBOL_PEARL ? "SYMBOL_PEARL"
             : symbol == BONUS_SYMBOL_NEXT  ? "SYMBOL_STAR_SHOW"
                                            : "SYMBOL_COIN");
    }});
}

void Murrelin_BonusCtrl::play(const char* sound) { Round->SndMgr->Play(sound); }

void Murrelin_BonusCtrl::showStage(bool is) {
  for (const Ref<Object>& part : m_goBonusAll) part->setActive(is);
  for (const Ref<Object>& part : m_goMain) part->setActive(!is);
}

void Murrelin_BonusCtrl::reset() {
  stopAll();
  showStage(false);
}

Routine Murrelin_BonusCtrl::play() {
  constexpr double kToNextStage = 2, kToNextChests = 3, kToPick = 2;
  co_await open();
  for (;;) {
    do {
      co_await pick();
      // The round's state is tested before the symbol, so a game that has ended never lays out new
      // chests, even after a star.
      if (Round->play.m_iState != FeverProtocol::GAME_STU_BONUSGAME) {
        co_await showTotal();
        co_return reset();
      }
    } while (Round->bonus.m_bonusSymbol != BONUS_SYMBOL_NEXT && hasMore());
    // The inner loop also ends when all chests are open without a star; they are then shut again
    // for the level that Round->bonus holds, with the other bubble and a longer wait.
    const bool isPassed = Round->bonus.m_bonusSymbol == BONUS_SYMBOL_NEXT;
    restart(isPassed ? m_psNextBubble : m_psChgBubble);
    play(isPassed ? "NEXT_BUBBLE" : "BONUS_START_BUBBLE");
    for (const Ref<Murrelin_BonusChestHnd>& chest : m_vecChestHnd) chest->UpdateColor(false);
    co_await seconds(isPassed ? kToNextStage : kToNextChests);
    layOut();
    playMusic();
    co_await seconds(kToPick);
  }
}

Routine Murrelin_BonusCtrl::open() {
  constexpr double kBlackTime = 1, kTitleTime = 3;
  const Ref<SlotBars> bars = Round->Bars;
  showStage(true);
  m_tweenBK->color.a = 1;
  m_btnStart->setActive(false);
  m_goBonusStart->setActive(false);
  m_DolphinHnd->color.a = 1;
  m_DolphinHnd->play(0, "Swim", true);
  bars->SetBtnState(SlotBars::TAKE_UNENABLE);
  bars->bottom().SetWinMoneyNow(Round->bonus.m_totalWin);
  const std::vector<int32_t>& odds = Round->settings.m_vecBonusSymbolOdds;
  for (size_t i = 0; i < m_vecWinSymbolHnd.size() && i < odds.size(); ++i) {
    m_vecWinSymbolHnd[i]->find("Odds")->get<Label>()->text = "x" + text::number(odds[i]);
    m_vecWinSymbolHnd[i]->find("Now")->setActive(false);
  }
  for (size_t i = 0; i < m_vecTimesHnd.size(); ++i) m_vecTimesHnd[i]->setActive(int32_t(i) < Round->bonusLives);
  for (const Ref<Murrelin_BonusChestHnd>& chest : m_vecChestHnd) chest->UpdateColor(true);
  layOut();
  restart(m_psNextBubble);
  play("BONUS_START_BUBBLE");
  co_await seconds(kBlackTime);
  playMusic();
  m_goBonusStart->setActive(true);
  tween::fade(m_tweenBK, 0, 1);
  co_await seconds(kTitleTime);
  // Cleared just before the button appears, so a click from an earlier game can't start this one.
  m_bStarted = false;
  m_goBonusStart->setActive(false);
  m_btnStart->setActive(true);
  co_await until({this, [this] { return m_bStarted; }});
  m_btnStart->setActive(false);
}

// --- chests and stages

void Murrelin_BonusCtrl::layOut() {
  for (const Ref<Murrelin_BonusChestHnd>& chest : m_vecChestHnd) chest->Init();
  goStage(Round->bonus.m_level);
}

void Murrelin_BonusCtrl::playMusic() {
  constexpr int32_t kDeep = 5;
  Round->SndMgr->PlayBGM(Round->bonus.m_level < kDeep ? "BONUS_BGM1" : "BONUS_BGM2", 0.3f);
}

void Murrelin_BonusCtrl::goStage(int32_t level) {
  const std::vector<int32_t>& odds = Round->settings.m_vecBonusLevelOdds;
  // The level is rounded down to the start of its page. With five lines, level 7 shows stages 5 to
  // 9, titled 6 to 10, and marks the third line. The list of lines must not be empty, as its size
  // is the divisor.
  const int32_t first = level - level % int32_t(m_vecStageHnd.size());
  for (size_t i = 0; i < m_vecStageHnd.size(); ++i) {
    const size_t stage = size_t(first) + i;
    Object& line = *m_vecStageHnd[i];
    line.find("Title")->get<Label>()->text = text::number(int32_t(stage) + 1);
    line.find("Odds")->get<Label>()->text = stage < odds.size() ? "x" + text::number(odds[stage]) : "";
    line.find("Now")->setActive(int32_t(stage) == level);
  }
}

bool Murrelin_BonusCtrl::hasMore() const {
  return !std::ranges::all_of(m_vecChestHnd, &Murrelin_BonusChestHnd::isOpen);
}

void Murrelin_BonusCtrl::setPickable(bool is) {
  for (const Ref<Murrelin_BonusChestHnd>& chest : m_vecChestHnd) {
    // Open chests keep their colour and stay out of reach until layOut() shuts them.
    if (chest->isOpen()) continue;
    chest->m_btnChest->interactable = is;
    chest->UpdateColor(is);
  }
}

void Murrelin_BonusCtrl::onChestBtnClick(int32_t chest) {
  // Only the first click counts: the index stays at 0 or more until the next pick() sets it to -1.
  if (m_iClickChestInx < 0) m_iClickChestInx = chest;
}

Routine Murrelin_BonusCtrl::pick() {
  m_iClickChestInx = -1;
  setPickable(true);
  co_await until({this, [this] { return m_iClickChestInx >= 0; }});
  Murrelin_BonusChestHnd& chest = *m_vecChestHnd.at(size_t(m_iClickChestInx));
  setPickable(false);
  chest.UpdateColor(true);
  Round->request(FeverProtocol::U2G_BONUSGAME_SPIN_REQ);
  co_await Round->answer();

  // This is a reference, so the reads after the second answer see what Round->bonus holds by then.
  const pX01_BonusSpinAck& result = Round->bonus;
  Round->SndMgr->Play({"CHEST_CLICK", Random::global().range(0, 2)});
  play("CHEST_OPEN");
  co_await chest.open();
  // The dolphin reacts while the content jumps out. It is awaited below before the marks go, since
  // react() is what sets them.
  const Run reaction = start(react(result.m_bonusSymbol));
  co_await chest.showContent(result.m_bonusSymbol, result.m_bonusOdds);
  Round->Bars->bottom().SetWinMoneyNow(result.m_totalWin);
  Round->request(FeverProtocol::U2G_BONUSGAME_SETTLE_REQ);
  co_await Round->answer();
  co_await reaction;
  for (const Ref<Object>& symbol : m_vecWinSymbolHnd) symbol->find("Now")->setActive(false);
  Round->_updUsrMoney();
  // Not awaited, so the life blinks while the next pick or the total goes on.
  if (result.m_bonusSymbol == BONUS_SYMBOL_EXIT) start(loseLife());
}

void Murrelin_BonusCtrl::onTestChest(int32_t symbol) { start(test(symbol)); }

Routine Murrelin_BonusCtrl::test(int32_t symbol) {
  constexpr int32_t kOdds = 100;
  // No request is sent and react() isn't run, so only the chest moves and its landed sound plays.
  const Ref<Murrelin_BonusChestHnd> chest = m_vecChestHnd.at(2);
  chest->Init();
  co_await chest->open();
  co_await chest->showContent(symbol, kOdds);
}

// --- the dolphin

Routine Murrelin_BonusCtrl::react(int32_t symbol) {
  constexpr double kHappyTime = 1.2, kFadeTime = 2;
  if (symbol == BONUS_SYMBOL_EXIT) {
    play("SYMBOL_EXIT");
    tween::fade(m_DolphinHnd, 0, kFadeTime);
    co_await seconds(kFadeTime);
    co_return;
  }
  play("DOLPHIN_SMILE");
  if (symbol == BONUS_SYMBOL_NEXT)
    play("SYMBOL_STAR");
  else
    m_vecWinSymbolHnd.at(size_t(symbol - 1))->find("Now")->setActive(true);
  m_DolphinHnd->play(0, "Happy", false);
  m_DolphinHnd->queue(0, "Swim", true);
  co_await seconds(kHappyTime);
}

Routine Murrelin_BonusCtrl::loseLife() {
  constexpr int kBlinks = 5;
  if (Round->play.m_iState == FeverProtocol::GAME_STU_BONUSGAME) {
    tween::fade(m_DolphinHnd, 1, 1);
    play("DOLPHIN_RELIVE");
  }
  // Lives below bonusLives stay lit, so with 2 left the entry at index 2 blinks. The five steps of
  // 0.15 seconds go off, on, off, on, off, and so it ends hidden.
  const size_t life = size_t(Round->bonusLives);
  if (life >= m_vecTimesHnd.size()) co_return;
  for (int i = 0; i < kBlinks; ++i) {
    m_vecTimesHnd[life]->setActive(i % 2 != 0);
    co_await seconds(0.15);
  }
}

// --- its end

Routine Murrelin_BonusCtrl::showTotal() {
  Round->SndMgr->StopSound();
  co_await Round->showBanner(0, Round->bonus.m_totalWin, true);
  co_await Round->Bars->waitForTake();
  play("BONUS_TAKE");
  co_await seconds(1);
}
