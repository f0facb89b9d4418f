/*
 * Plays a round's draw from the first run of the light to the win panel. Play() takes either the
 * normal or the dragon path, then the further stops, waits for the server's result and hands over
 * to showResult(). The stages share m_data.totalWin, which grows with the stops and is later
 * replaced by the total to be paid. Beside them takeRefusals() may empty the bets and the payout,
 * so it has to be over before the result is shown.
 */
#include "games/arcade/common/caldrith_machine/drawing.h"

#include "framework/kit/sound/sound_player.h"
#include "framework/kit/ui/info_page.h"
#include "games/arcade/common/caldrith_machine/btn_bar_ctl.h"
#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_config.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"
#include "games/arcade/common/caldrith_machine/panel/bet_panel_ctl.h"
#include "games/arcade/common/caldrith_machine/panel/signs.h"
#include "games/arcade/common/caldrith_machine/ring/run_ctl.h"
#include "games/arcade/common/caldrith_machine/seats/machine_ctl.h"
#include "games/arcade/common/caldrith_machine/show/draw_show.h"
#include "games/arcade/common/caldrith_machine/show/prize_anima_ctl.h"
#include "games/arcade/common/caldrith_machine/show/win_panel_ctl.h"

using kit::waitTime;

namespace caldrith_machine {
namespace {

constexpr int kEndless = -1, kNoGlow = -1;

}  // namespace

// The round's record is copied into m_data.cmdGameDrawing and m_draw refers to that copy. payout()
// reads the same copy, so m_draw has to be initialised before m_payout, which the order of the
// members in the class ensures. value() throws if the round has no drawing yet.
Drawing::Drawing(Visit& visit)
    : m_visit(visit),
      m_data(visit.data),
      m_table(visit.table),
      m_draw(m_data.cmdGameDrawing = m_data.round().cmdDrawing.value()),
      m_payout(m_data.payout()) {}

Routine Drawing::Play() {
  RunCtl& ring = *m_table.runCtl;
  DrawShow& show = *m_table.show;
  const kit::PSJob refusals = beside(m_table, takeRefusals());
  log::write(log::Debug,
             text::format("animalWin:{0},colorWin:{1}, dragonWin:{2}, bonusWin:{3}",
                          {m_payout.winOf(m_draw.animalType()), m_payout.winOf(colorPrizeOf(m_draw.animalType())),
                           m_payout.winOf(ODDS_INDEX_DRAGON), m_payout.winOf(ODDS_INDEX_BONUS)}));
  ring.SetItemFocusMode(true);
  co_await show.drawingBegins();
  m_visit.stopwatch();
  m_table.infoPageCtl->Show(false);
  co_await (m_draw.beDragonPrize() ? playDragonPrize() : playNormalPrize());
  co_await _playFeature();
  m_data.runIndex = m_draw.m_vecAnimalPos.back();

  m_visit.stopwatch("Drawing");
  constexpr double kForOtherPlayers = 10;  // they may see the draw later
  co_await m_visit.waitForServer([this] { return m_data.round().cmdResulting.has_value(); }, kForOtherPlayers);
  if (!m_data.round().cmdResulting)  // it was lost, and the next round opens
    m_data.round().cmdResulting = {.m_uiRoundNo = m_data.roundNo, .m_iTotalWin = uint32_t(sumOf(m_payout.wins()))};
  // Holds back what oddsHitSettleSymbolWin() returns until the win panel is up: of 500 with 120
  // held back, 380 is shown here and 500 in showResult().
  m_data.totalWin = std::max<int64_t>(0, m_data.round().cmdResulting->m_iTotalWin - m_payout.oddsHitSettleSymbolWin());
  if (m_draw.beDragonPrize())
    kit::SoundPlayer::MusicFadeOut(show.pace.dragonMusicFade, {&show, &DrawShow::dragonMusicFaded});
  else
    kit::SoundPlayer::MusicFadeOut(1.5f);
  co_await show.StopLazer();
  kit::PSJob::AddJob(ring, ring.FadeoutDragonHead(), true, {&show, &DrawShow::headFaded});
  co_await m_table.prizeAnimaCtl->Fadeout();

  m_visit.stopwatch("start show winPanel");
  // The flag goes first, or the wait below would not end. Once takeRefusals() is over, it can't
  // change the payout or the shown win while showResult() works with them.
  m_mayBeRefused = false;
  co_await ended({refusals});
  co_await showResult();
}

// --- the runs

Routine Drawing::playNormalPrize() {
  const int pos = m_draw.animalPos();
  m_table.show->playRoundMusic();
  m_table.runCtl->SetContinuePlay(false);
  co_await m_table.show->PlayLazer();
  co_await m_table.runCtl->Play(pos);
  co_await hit(pos, 600);
  co_await waitTime(900);
  m_data.totalWin = m_payout.winOfStop(0);
  cheer(pos, 2);
  co_await m_table.prizeAnimaCtl->passes(1);
  // Sent after the first of the two passes, while the second is still to come; the further stops
  // of _playFeature() are later still.
  _SendDrawingFinish();
  co_await m_table.prizeAnimaCtl->passes(2);
  co_await waitTime(config().prizeAnimDelayFinTime);
}

// The dragon, then a second run to an animal, then the bonus.
Routine Drawing::playDragonPrize() {
  RunCtl& ring = *m_table.runCtl;
  DrawShow& show = *m_table.show;
  PrizeAnimaCtl& prize = *m_table.prizeAnimaCtl;
  // bonusPos is where the second run stops for the animal; the bonus at the end has no run of its
  // own.
  const int dragonPos = int(m_draw.m_uiDragonPostion), bonusPos = m_draw.animalPos();

  co_await show.dragonOpening();
  later(1500, {&ring, [&ring] { ring.SetContinuePlay(false); }});
  co_await show.PlayLazer();
  co_await ring.Play(dragonPos);
  co_await hit(dragonPos, 600);
  ring.item(dragonPos).PlaySeatLight();
  co_await waitTime(300);
  co_await show.dragonLanded(dragonPos);
  m_data.totalWin = m_payout.winOf(ODDS_INDEX_DRAGON);
  show.dragonPaid();
  GameAudio::PlayAnimalPrizeSound(ODDS_INDEX_DRAGON);
  ring.item(dragonPos).PlayAnim(true);
  prize.Play(ANIMAL_INDEX_DRAGON, m_draw.m_uiDragonOdds, show.pace.dragonPlayCounts, kNoGlow);
  co_await prize.passes(show.pace.dragonPasses);
  co_await waitTime(show.pace.afterDragon);

  // The dragon's picture fades while the pauses and the next run go on. The fade is waited for
  // below, before cheer() starts the same PrizeAnimaCtl again.
  const kit::PSJob fade = beside(prize, prize.Fadeout());
  co_await waitTime(show.pace.beforeLights);
  GameAudio::Play("Lights02");
  co_await waitTime(show.pace.lights);
  co_await ring.PlayExtra(bonusPos);
  co_await ended({fade});
  co_await hit(bonusPos, 500);
  // Added, not set: a dragon of 300, an animal of 80 and a bonus of 50 show as 300, 380 and 430.
  m_data.totalWin += m_payout.winOfStop(0);
  co_await waitTime(900);
  cheer(bonusPos, kEndless);
  co_await prize.passes(2);
  co_await prize.Fadeout();
  co_await waitTime(300);

  m_data.totalWin += m_payout.winOf(ODDS_INDEX_BONUS);
  GameAudio::Play("Lottery", 200);
  prize.Play(m_data.edition->ANIMAL_BONUS, m_draw.m_uiBonusOdds, 2, kNoGlow);
  _SendDrawingFinish();
  co_await prize.passes(1);
}

// The further stops of a free prize.
Routine Drawing::_playFeature() {
  // Stop 0 was played by the normal or the dragon path. With stops at 4, 9 and 15 this runs to 9
  // and 15; with a single stop it does nothing.
  for (int stop = 1; stop < int(m_draw.m_vecAnimalPos.size()); ++stop) {
    const int pos = m_draw.m_vecAnimalPos[stop];
    co_await m_table.prizeAnimaCtl->Fadeout();
    co_await waitTime(300);
    GameAudio::Play(stop == 1 ? "Lights02" : "NewLights02");
    co_await waitTime(stop == 1 ? 1000 : 1200);
    co_await m_table.runCtl->PlayExtra(pos);
    co_await hit(pos, 500);
    m_data.totalWin += m_payout.winOfStop(stop);
    co_await waitTime(900);
    // Endless, because the next turn of the loop, or Play() after the last one, ends it with
    // Fadeout().
    cheer(pos, kEndless);
    co_await m_table.prizeAnimaCtl->passes(1);
  }
}

Routine Drawing::hit(int pos, int32_t pause) {
  GameAudio::Play("Pointer_Stop");
  co_await waitTime(pause);
  GameAudio::Play("Animal_Win");
  m_table.runCtl->item(pos).PlayHitAnim();
}

void Drawing::cheer(int pos, int playCounts) {
  const RUN_ITEM_DEFINE& define = RUN_LIST[pos];
  m_table.runCtl->item(pos).PlaySeatLight();
  m_table.runCtl->item(pos).PlayAnim(true);
  GameAudio::PlayAnimalPrizeSound(define.prizeIndex);
  m_table.prizeAnimaCtl->Play(define.animalIndex, m_data.odds[define.prizeIndex], playCounts, define.seatColorIndex);
}

void Drawing::_SendDrawingFinish() { m_data.SendCommand(U2G_FINISH_DRAWING, Cmd_FinishDrawing{m_data.roundNo}); }

// Takes each acknowledgement out of m_data, so none is left for a later frame. Only a refusal of a
// FINAL bet goes further; the others are dropped. The loop's own step waits a frame after continue
// too.
Routine Drawing::takeRefusals() {
  for (; m_mayBeRefused; co_await frame()) {
    const auto ack = std::exchange(m_data.cmdRollAck, {});
    if (!ack || ack->m_iClientState != FINAL || ack->m_betResult == BET_RESULT_SUCCESS ||
        ack->m_betResult == BET_RESULT_ERROR_TIMING)
      continue;
    // lay() comes before payout(), because it empties the bet that the payout is worked out from.
    // It also stakes the negative difference: bets of 50 at a ratio of 2 give stake(-100).
    m_visit.bar.lay({});
    m_table.machineCtl->UpdateMyMachineData({});
    m_payout = m_data.payout();
    m_data.totalWin = 0;
    m_table.betPanelCtl->SyncViewBet();
    m_table.betConfirmCtl->ShowConfirm(false);
  }
}

// --- the result

Routine Drawing::showResult() {
  BetPanelCtl& panel = *m_table.betPanelCtl;
  DrawShow& show = *m_table.show;
  const int64_t serversWin = m_data.round().cmdResulting->m_iTotalWin, ownWin = sumOf(m_payout.wins());
  co_await waitTime(config().WinPanel_delayShowBetPanelTime);
  co_await panel.settled();  // the player may have just touched it
  // Asked only after the panel has settled, and kept, because only a panel that was opened for the
  // result is faded out at the end.
  const bool wasClosed = !panel.beShowedPanel();
  if (wasClosed) {
    panel.ShowSettleHideObjs(true);
    co_await panel.ExpandBtnFadeout();
  }
  kit::SoundPlayer::StopMusic();
  GameAudio::Play(m_draw.beDragonPrize() ? "RESULTS_Music01" : "RESULTS_Music02");
  const kit::PSJob winPanel = beside(m_table.winPanelCtl, m_table.winPanelCtl->Fadein());
  // With the panel already open there is nothing to fade in, so the win panel's job takes the
  // place and the wait below is for that.
  const kit::PSJob betPanel = wasClosed ? beside(panel, panel.FadeinResultMode()) : winPanel;
  panel.ShowDownBetBtnResultMode(true);
  co_await ended({betPanel});
  co_await show.winPanelUp(winPanel);
  m_data.totalWin = serversWin;
  co_await waitTime(m_draw.beDragonPrize() ? show.pace.dragonResult : show.pace.result);

  co_await _CountDownWin();
  m_table.downInfoPanel->beForceCleanTotalBet = true;
  co_await waitTime(1000);

  m_table.betConfirmCtl->FadeoutConfirm();
  const kit::PSJob panelOut = wasClosed ? beside(panel, panel.FadeoutResultMode()) : kit::PSJob();
  show.resultEnds();
  m_table.runCtl->ShowBg(false);
  GameAudio::PlayMusic("RESULTS_Music03");
  co_await m_table.winPanelCtl->Fadeout();
  co_await ended({panelOut});
  panel.ShowDownBetBtnResultMode(false);
  panel.ShowSettleHideObjs(false);
  m_visit.bar.purse().end();
  // A difference is only logged; the count above has already used the server's total.
  if (ownWin != serversWin)
    kit::GameLog::Error(text::format("TotalWin compare failed. client:{0}, server:{1}", {ownWin, serversWin}));
}

Routine Drawing::_CountDownWin() {
  constexpr int64_t smallWin = 100;
  if (m_data.totalWin < 1) co_return;
  const int64_t money = m_data.totalWin * m_data.theme().ratio();
  // The limit is in money, not bet units: at a ratio of 2 a win of 50 is 100 and takes half the
  // time, while 51 is 102 and takes all of it. The purse is given seconds and the panel
  // milliseconds, so both counts are set to the same length.
  const float time = config().moneyCountDownTime / (money <= smallWin ? 2 : 1);
  m_visit.bar.payOut(money, time);
  co_await m_table.downInfoPanel->CountDownWin(m_data.totalWin, int32_t(time * 1000));
}

}  // namespace caldrith_machine
