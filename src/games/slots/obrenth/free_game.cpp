/*
 * Stages the free games, from the announcement and the ring through the spins to the closing
 * banner. take stores the answer in m_spin, and stopReels, onStopped and showResult then play it.
 * m_isFree decides which stage and pictures are seen, and an m_iFreeSymbol of 0 means that no
 * symbol is known yet. Stages are exchanged while the screen is dark.
 */
#include "games/slots/obrenth/free_game.h"

#include <algorithm>

#include "app/text/localization_system.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/common/ways/calling_reels.h"
#include "games/slots/obrenth/feature_wild.h"
#include "games/slots/obrenth/fg_animation.h"
#include "games/slots/obrenth/main_game.h"
#include "games/slots/obrenth/show_result.h"

REGISTER_COMPONENT(Obrenth_FreeGame)

using enum uncounted::Protocol::Command;

constexpr float kStageTime = 2;  // into the dark, and out of it
constexpr double kGap = 0.5;     // before each spin

Obrenth_FreeGame::Obrenth_FreeGame() {
  rules = {.bar = SlotBars::START_UNENABLE, .music = "", .spinSound = "", .isHushed = true, .endsByTake = false};
}

void Obrenth_FreeGame::onStart() {
  // Asked for each picture, so that the chosen symbol looks different only while the free stage is
  // shown.
  Reels->pictureOf = {this, [this](uint8_t symbol) {
    return m_isFree && symbol == m_iFreeSymbol ? m_arrChosen.at(symbol) : Reels->SpriteStorage->picture(symbol);
  }};
  reset();
}

void Obrenth_FreeGame::reset() {
  // Routines are stopped first, since a later step of theirs could switch a part on again.
  stopAll();
  for (const Ref<Object>& part : {ShowFreeGame, FreeGameAni, m_goAnswer}) part->setActive(false);
  for (const Ref<Object>& effect : FreeGameEffect) effect->setActive(false);
  ChangeStageMgr->dim(0);
  showFree(false);
}

void Obrenth_FreeGame::begin(int32_t remaining, int32_t symbol) {
  // Stricter than goOn: 0 stands for no symbol, and the symbol is an index into m_arrChosen, so 1
  // to size - 1 are allowed.
  if (symbol < 1 || symbol >= int32_t(m_arrChosen.size())) throw Error("there is no such free symbol");
  goOn(remaining, symbol);
}

void Obrenth_FreeGame::goOn(int32_t remaining, int32_t symbol) {
  m_iRemainingFreeTimes = remaining;
  // A negative symbol becomes a huge size_t and ends as 0, like any other that is out of range.
  m_iFreeSymbol = size_t(symbol) < m_arrChosen.size() ? symbol : 0;
}

void Obrenth_FreeGame::take(Spin spin) {
  // After a rejoin without a symbol the first spin supplies it, and the images must be set again
  // because showFree may have filled them for symbol 0.
  if (m_iFreeSymbol == 0) {
    goOn(spin.remaining, spin.symbol);
    showSymbol();
  }
  m_iRemainingFreeTimes = spin.remaining;
  m_spin = std::move(spin);
}

void Obrenth_FreeGame::showFree(bool isFree) {
  m_isFree = isFree;
  ChangeStageMgr->show(isFree);
  // pictureOf reads m_isFree, so the flag has to be set before the reels are refreshed.
  Reels->_UpdateShow();
  if (!isFree) return;
  showSymbol();
  count(m_iRemainingFreeTimes);
}

void Obrenth_FreeGame::showSymbol() {
  for (const Ref<Image>& image : FreeSymbol) image->picture = m_arrChosen.at(size_t(m_iFreeSymbol));
}

void Obrenth_FreeGame::count(int32_t remaining) {
  constexpr float kPulse = 0.3f;
  FreeGameCount->text = text::number(remaining);
  const Ref<Object> label = FreeGameCount->object();
  // An earlier pulse would go on changing the scale against the new one.
  tween::killOn(label);
  label->setScale({1.6f, 1.6f, 1});
  tween::scale(label, {1, 1, 1}, kPulse).ease(Ease::OutBack);
}

// --- into them

// A banner, and then the giant with his ring.
Routine Obrenth_FreeGame::turnIn() {
  constexpr double kBannerTime = 1.5;
  sounds().Play("FREEGAME_SHOW");
  ShowFreeGame->setActive(true);
  co_await seconds(kBannerTime);
  co_await seconds(0.7);
  ChangeStageMgr->fade(1, kStageTime);
  co_await seconds(kStageTime);
  sounds().PlayBGM("FREEGAME_GIANT_BG");
  ShowFreeGame->setActive(false);
  FreeGameAni->setActive(true);
  PressStartWord->setActive(true);
  ChangeStageMgr->fade(0, kStageTime);
}

void Obrenth_FreeGame::showRecovered() {
  sounds().PlayBGM("FREEGAME_BG", 1);
  showFree(true);
}

void Obrenth_FreeGame::onStartClick(bool isRecovered) {
  if (isRecovered) return;
  PressStartWord->setActive(false);
  sounds().Play("FREEGAME_GIANT_START");
}

Routine Obrenth_FreeGame::enter() {
  constexpr double kAnswerTime = 2.5;
  // The ring counts symbols from 1, which begin has ensured.
  co_await FGAnimationMgr->StartRotation(m_iFreeSymbol);
  co_await seconds(1);

  sounds().Play("FREEGAME_GIANT_SYMBOL_EFFECT");
  showSymbol();
  m_NumAniFreeCount->text =
      text::number(m_iRemainingFreeTimes) + " " + LocalizationSystem::GetLocalizedValue("id_bar_free_games");
  m_goAnswer->setActive(true);
  ChangeStageMgr->fade(1, kStageTime);
  // Longer than the fade of 2 seconds, so the stage changes half a second after full darkness.
  co_await seconds(kAnswerTime);
  sounds().PlayBGM("FREEGAME_BG", 1);
  m_goAnswer->setActive(false);
  FreeGameAni->setActive(false);
  showFree(true);
  ChangeStageMgr->fade(0, kStageTime);
  co_await seconds(1.5 + kGap);
}

// --- a spin

Routine Obrenth_FreeGame::beforeSpin() {
  // Shows the coming spin as already spent: with 5 left the label says 4. The stored number
  // changes only when take brings the server's own.
  count(m_iRemainingFreeTimes - 1);
  co_return;
}

Routine Obrenth_FreeGame::stopReels() {
  // The reels must know which of them wait for lamps before they are told to stop.
  MainGame->expect(m_spin.face);
  Reels->Stop(m_spin.face);
  co_return;
}

// Starts the first wins without holding up the caller; showResult waits for this run before it
// goes on. The routine has its own copy of the spin.
void Obrenth_FreeGame::onStopped() { m_lines = start(showFirst(m_spin)); }

Routine Obrenth_FreeGame::showResult() {
  if (m_lines.running()) co_await m_lines;
  // The label still shows the number from beforeSpin; the callback raises it when the giant
  // strikes the counter.
  if (m_spin.winsMore)
    co_await FreeGameAgainMgr->addFreeGames({this, [this] { count(m_iRemainingFreeTimes); }});
  else if (m_spin.grownWin > 0)
    co_await seconds(0.5);
  if (m_spin.grownWin > 0) co_await grow(m_spin);
  if (goesOn()) co_await seconds(kGap);
}

Routine Obrenth_FreeGame::showFirst(Spin spin) {
  if (spin.win == 0 && spin.scatterWin == 0) co_return;
  co_await seconds(0.5);
  // What the grown symbols win is held back for grow: of 90 with a grown win of 40, 50 belongs
  // here. If all of it is grown, no lines are shown yet.
  if (spin.win - spin.grownWin > 0)
    co_await Results->showLineResult({spin.face, spin.lines, spin.scatterWin, true, spin.grownWin == 0});
}

// A light rises over each of its reels, and then all of the reel is that symbol.
Routine Obrenth_FreeGame::grow(Spin spin) {
  Results->Clear();
  Reels->_SymbolAllSetDark(false);
  Results->cheer(spin.face, uint8_t(spin.symbol));
  sounds().Play("FREEGAME_SYMBOL_EXTEND", -0.5f);
  co_await seconds(0.7);
  for (int reel = 0; reel < Reels->reels(); ++reel) {
    // A face holds its cells reel by reel, so this is the reel's first cell.
    const auto top = spin.face.begin() + reel * slot::kRows;
    if (std::count(top, top + slot::kRows, spin.symbol) == 0) continue;
    FreeGameEffect.at(size_t(reel))->setActive(false);
    FreeGameEffect[size_t(reel)]->setActive(true);
  }
  co_await seconds(1);
  Results->Clear();
  // Only cells that differ are turned; those that already bore the symbol stay as they are.
  for (int entry = 0; entry < slot::kCells; ++entry)
    if (spin.grown.at(size_t(entry)) != spin.face.at(size_t(entry))) Results->turn(entry, spin.grown[size_t(entry)]);
  co_await seconds(1.3);
  // The scatter win is 0 here because showFirst has dealt with it.
  co_await Results->showLineResult({spin.grown, spin.grownLines, 0, true, false});
}

// --- and out: the banner comes when the bazaar is back, and tells what they alone have won

Routine Obrenth_FreeGame::beforeTotal() {
  constexpr double kUntilBanner = 2;
  co_await seconds(1);
  ChangeStageMgr->fade(1, kStageTime);
  co_await seconds(kStageTime);
  sounds().StopMusic();
  Reels->Clear();
  Results->Clear();
  // The screen is fully dark by now, so the change of stage and the main game's face put back
  // after it are not seen.
  showFree(false);
  Reels->SetEndFace(data().m_vecCopyForMainFace);
  Round->Bars->SetBtnState(SlotBars::DISABLE);
  ChangeStageMgr->fade(0, kStageTime);
  co_await seconds(kUntilBanner);
}

Routine Obrenth_FreeGame::showTotal() {
  // Replaces the round's total before the banner is shown, so that wins from before these games
  // are left out of it.
  data().m_iTotalWin = m_spin.freeTotal;
  return Round->showYouWin();
}
