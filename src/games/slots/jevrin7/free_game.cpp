/*
 * Stages a run of free games from the bonus symbols to the way back. turnIn, or showRecovered for
 * a player who returns, leaves the scene dimmed; onStartClick puts on the free reels, and enter
 * lights the fires and the counter. stopReels, showWin and addTimes serve the spins, and turnOut
 * goes back behind a black mask. The counts are read from data(), where addTimes also raises one.
 */
#include "games/slots/jevrin7/free_game.h"

#include <algorithm>

#include "framework/game/ui/number_animation.h"
#include "games/slots/common/round/free_look.h"

REGISTER_COMPONENT(Jevrin7_FreeGame)

constexpr float kJevrinShade = 0.5f;

void Jevrin7_FreeGame::reset() {
  Look->reset();
  for (const Ref<Panel>& panel : m_arrFadeIn) panel->alpha = 0;
  for (const Ref<Panel>& panel : {m_cgFreeTimesCntr, m_cnvsgrpEnterFreeGameUI, m_cgBlackMask}) {
    // A fade still running would write its own alpha over the 0.
    tween::killOn(panel);
    panel->alpha = 0;
  }
  for (const char* parameter : {"bisEnterFree", "bisRetrigger"}) showPanel(parameter, false);
  m_antrFreeUI->play("FreeIdle");
  m_imgFreeX3->setActive(false);
}

void Jevrin7_FreeGame::onUpdate() {
  if (input::key("n")) SetFreeUI(true);
  if (input::key("m")) SetFreeUI(false);
}

void Jevrin7_FreeGame::SetFreeUI(bool bisFree) {
  // If the fires come back within the second that hideFires waits, the pending call would put them
  // out again.
  cancelInvoke({this, &Jevrin7_FreeGame::hideFires});
  // On the way out the fires burn on for the second that the panels take to fade.
  bisFree ? Look->show(true) : invoke({this, &Jevrin7_FreeGame::hideFires}, 1);
  for (const Ref<Panel>& panel : m_arrFadeIn) tween::fade(panel, bisFree ? 1 : 0, 1);
}

void Jevrin7_FreeGame::hideFires() { Look->show(false); }

void Jevrin7_FreeGame::showPanel(std::string_view parameter, bool isShown) {
  tween::killOn(m_cnvsgrpEnterFreeGameUI);
  m_cnvsgrpEnterFreeGameUI->alpha = isShown ? 1 : 0;
  m_antrEnterFree->set(parameter, isShown);
}

Routine Jevrin7_FreeGame::cheerBonus() {
  co_await wins().ShowScatterResult(data().m_vecReelMatrix);
  wins().Clear();
}

Routine Jevrin7_FreeGame::turnIn() {
  sounds().Play("SE_FREEGAME_ALARM");
  co_await seconds(2);
  sounds().Play({"SE_SOUNDFX", Scatters});
  co_await cheerBonus();
  Look->dim(kJevrinShade);
  m_txtEnterFreeTimes->text = text::number(data().m_iFreeGameTotalCnt);
  co_await seconds(0.3);
  showPanel("bisEnterFree", true);
  sounds().Play({"SE_SOUNDFX", Announcement});
  sounds().FadeInMusic("BGM_FREE_ENTER_LOOP", 1.5f);
  co_await seconds(0.7);
}

void Jevrin7_FreeGame::showRecovered() {
  Look->dim(kJevrinShade);
  showCount();
  // This has to follow showCount, which enables the label: before the first free game has run, the
  // number stays hidden.
  m_txtAlreadyTimes->setEnabled(data().m_iFreeGameRunCnt != 0);
  m_antrFreeUI->play("RecoverIdle");
  m_cgFreeTimesCntr->alpha = 1;
}

void Jevrin7_FreeGame::onStartClick(bool isRecovered) {
  reels().SetReelChain(SlotGameData->m_ReelInfo.m_vec_stFreeReel);
  sounds().FadeOut(1.5f);
  // After turnIn the shade stays for now, and enter fades it out.
  if (!isRecovered) return;
  Look->dim(0);
  m_antrFreeUI->play("FreeRecover");
}

Routine Jevrin7_FreeGame::enter() {
  SetFreeUI(true);
  showCount();
  tween::fade(m_cgFreeTimesCntr, 1, 2);
  tween::fade(m_cnvsgrpEnterFreeGameUI, 0, 2).onDone({this, [this] { m_antrEnterFree->set("bisEnterFree", 0); }});
  co_await seconds(1);
  Look->fade(0, 1);
  co_await seconds(1);
}

void Jevrin7_FreeGame::showCount() {
  m_txtAlreadyTimes->setEnabled(true);
  m_txtAlreadyTimes->text = text::number(data().m_iFreeGameRunCnt);
  // A total of 0 or less is not written, so the counter keeps the number it has.
  if (data().m_iFreeGameTotalTimes > 0) m_zoverTotalTimes->SetTargetNumberNow(data().m_iFreeGameTotalTimes);
}

void Jevrin7_FreeGame::onSpin() {
  sounds().ResumeBGM();
  SlotFreeGame::onSpin();
}

Routine Jevrin7_FreeGame::stopReels() {
  co_await seconds(Round->rules.stopWait);
  reels().Stop(data().m_vecReelMatrix);
}

// The cells show their plain wins first. What is paid is the server's sum.
Routine Jevrin7_FreeGame::showWin() {
  co_await showLines();
  m_imgFreeX3->setActive(true);
  m_imgFreeX3->get<Animator>()->play("");
  sounds().Play({"SE_SOUNDFX", Tripled});
  co_await seconds(1);
  m_imgFreeX3->setActive(false);
  co_await wins().SetResultMoneyRoll();
  pay(data().m_iFreeWin);
  co_await seconds(1.5);
}

Routine Jevrin7_FreeGame::addTimes() {
  constexpr int32_t kCountChannel = 2;
  if (data().m_iFreeHitAgainTimes == 0) co_return;
  co_await seconds(1);
  sounds().Play("SE_FREEGAME_ALARM");
  co_await cheerBonus();
  m_txtEnterFreeTimes->text = text::number(data().m_iFreeHitAgainTimes);
  showPanel("bisRetrigger", true);
  co_await seconds(2);
  data().m_iFreeGameTotalTimes += data().m_iFreeHitAgainTimes;
  m_zoverTotalTimes->SetRollingTime(0.4);
  m_zoverTotalTimes->SetTargetNumber(data().m_iFreeGameTotalCnt);
  // Played on a known channel, so that it can be cut off by that number when the half second is
  // over.
  sounds().playOn(kCountChannel, {"SE_SOUNDFX", MoreSpins});
  co_await seconds(0.5);
  sounds().StopSoundByOrder(kCountChannel);
  showPanel("bisRetrigger", false);
}

Routine Jevrin7_FreeGame::turnOut() {
  tween::fade(m_cgBlackMask, 1, 1);
  co_await seconds(1);
  sounds().StopMusic();
  // Done while the mask is black: the panels and the counter fade, and the fires go out, in the
  // second before it lifts.
  SetFreeUI(false);
  tween::fade(m_cgFreeTimesCntr, 0, 1);
  co_await seconds(1);
  tween::fade(m_cgBlackMask, 0, 1);
  backToMain();
  sounds().PlayBGM("BGM_MAIN");
  co_await seconds(1);
}
