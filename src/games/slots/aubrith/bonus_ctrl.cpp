/*
 * Plays the bonus game turn by turn. Each turn asks the server for a spin, keeps the light running
 * while the settling is fetched, stops it on the symbol that came back and then pays, moves to the
 * next town or takes a life. Turns go on while the game state stays in the bonus; then come the
 * big win and the take, and reset brings back the main screen. Ring and master have their own
 * controllers; towns, lives and odds are drawn here.
 */
#include "games/slots/aubrith/bonus_ctrl.h"

#include <algorithm>

#include "framework/game/bars/top_bar.h"
#include "games/slots/aubrith/bonus_lamps.h"
#include "games/slots/aubrith/bonus_master.h"
#include "games/slots/aubrith/main_game.h"
#include "games/slots/aubrith/rules/ring.h"

REGISTER_COMPONENT(Aubrith_BonusCtrl)

using enum FeverProtocol::BonusSymbol;

constexpr int32_t kPageStages = 5;

void Aubrith_BonusCtrl::showPanel(bool is) {
  for (const Ref<Object>& part : m_goBonusPanel) part->setActive(is);
  for (const Ref<Object>& part : m_goMain) part->setActive(!is);
}

void Aubrith_BonusCtrl::reset() {
  stopAll();
  showPanel(false);
}

Routine Aubrith_BonusCtrl::play() {
  open();
  co_await Round->Bars->waitForStart();
  do {
    Round->request(FeverProtocol::U2G_BONUSGAME_SPIN_REQ);
    co_await Round->answer();
    // The light starts before the settling is asked for, so its run covers the wait for the
    // answer. Both have to be over before the symbol is read.
    const Run running = start(m_BonusLampCtrl->run());
    Round->request(FeverProtocol::U2G_BONUSGAME_SETTLE_REQ);
    co_await Round->answer();
    co_await running;
    const int32_t symbol = Round->bonus.m_bonusSymbol;
    co_await m_BonusLampCtrl->stopOn(symbol);
    if (symbol == BONUS_SYMBOL_EXIT)
      co_await hitExit();
    else if (symbol == BONUS_SYMBOL_NEXT)
      co_await nextStage();
    else
      co_await hitNormal();
    hideOdds();
  } while (Round->play.m_iState == FeverProtocol::GAME_STU_BONUSGAME);

  const int32_t win = Round->bonus.m_totalWin, odds = Round->winRate(win);
  Round->SndMgr->StopSound();
  Round->SndMgr->StopMusic();
  // Odds of 120 give level 3, 12 gives 2, 7 gives 1 and 3 gives 0.
  co_await Round->showBigWin(win, odds >= 100 ? 3 : odds >= 10 ? 2 : odds >= 5 ? 1 : 0, 0.92);
  co_await seconds(0.7);
  Round->InfoMgr->HideInfo();
  co_await Round->Bars->waitForTake();
  reset();
}

void Aubrith_BonusCtrl::open() {
  // Needs Bars to be an OlderSlotBars: a failed cast to a reference throws.
  PX_TopBar& top = *dynamic_cast<OlderSlotBars&>(*Round->Bars).TopBar;
  top.SetAllBtnsDisable(false);  // but for the way home
  top.SetHomeBtnDisable(true);
  const int32_t stage = Round->bonus.m_level;
  showPanel(true);
  hideOdds();
  m_BonusLampCtrl->init(stage);
  m_BonusMasterCtrl->init();
  showStageState(stage);
  for (size_t i = 0; i < m_LifeInfo.size(); ++i) {
    m_LifeInfo[i]->setActive(int32_t(i) < Round->bonusLives);
    // hitExit leaves a lost life swollen and fully faded, so size and alpha are set back for a new
    // game.
    m_LifeInfo[i]->setScale({1, 1, 1});
    m_LifeInfo[i]->get<Widget>()->color.a = 1;
  }
  Round->Bars->bottom().SetWinMoneyNow(Round->bonus.m_totalWin);
  Round->SndMgr->PlayBGM("BonusBGM");
}

// --- what a lamp brings

void Aubrith_BonusCtrl::payTotal() {
  // Two different sums: the running total goes to the win display, and m_bonusWin alone is
  // counted.
  Round->Bars->bottom().SetWinMoney(Round->bonus.m_totalWin);
  Round->Bars->count(Round->bonus.m_bonusWin, Purse::Rolling);
}

Routine Aubrith_BonusCtrl::hitNormal() {
  m_BonusMasterCtrl->setHitNormal();
  m_BonusLampCtrl->showHitNormalOdds();
  showOdds(m_Label_NormalOdds, aubrith::kLampOdds[size_t(Round->bonus.m_bonusSymbol)]);
  Round->SndMgr->Play("BonusHitNormal");
  co_await seconds(0.33);
  payTotal();
  co_await seconds(2);
}

Routine Aubrith_BonusCtrl::hitExit() {
  constexpr int kBlinks = 6;
  constexpr float kBreakTime = 0.5f;
  Round->SndMgr->Play("BonusHitExit");
  // open shows the icons below bonusLives, so this index is the first past those left: with 2
  // left, the third icon blinks. If there is no such icon, only the closing wait remains.
  const size_t life = size_t(Round->bonusLives);
  for (int i = 0; i < kBlinks && life < m_LifeInfo.size(); ++i) {
    m_LifeInfo[life]->setActive(i % 2 != 0);
    co_await seconds(0.1);
  }
  if (life < m_LifeInfo.size()) {
    m_LifeInfo[life]->setActive(true);
    tween::scale(m_LifeInfo[life], {1.7f, 1.7f, 1}, kBreakTime);
    tween::fade(m_LifeInfo[life]->get<Widget>(), 0, kBreakTime);
  }
  co_await seconds(kBreakTime);
}

Routine Aubrith_BonusCtrl::nextStage() {
  constexpr float kHalf = 0.15f;
  const int32_t stage = Round->bonus.m_level;
  m_BonusMasterCtrl->setHitStage();
  Round->SndMgr->Play("BonusHitStage1");
  co_await seconds(0.67);
  Round->SndMgr->Play("BonusHitStage2");
  co_await seconds(0.17);
  // The town just passed is the one before the new stage, so stage 1 marks index 0.
  if (stage > 0 && stage <= int32_t(m_vecStage.size())) m_vecStage[size_t(stage - 1)]->find("Pass")->setActive(true);
  showOdds(m_Label_BigOdds, Round->bonus.m_bonusOdds);
  payTotal();
  m_BonusLampCtrl->showChangeStageImage(stage);
  co_await seconds(0.83);
  // Stage 5 is the first on the second page. The row shrinks, is redrawn at its smallest and grows
  // again, 0.3 seconds in all, well within the wait below.
  if (stage == kPageStages) {
    Sequence()
        .then(tween::scale(m_goStages, {0.1f, 0.1f, 1}, kHalf))
        .call({this, [this, stage] {
      showStageState(stage);
    }}).then(tween::scale(m_goStages, {1, 1, 1}, kHalf));
  } else {
    showStageState(stage);
  }
  co_await seconds(1.2);
}

// Of the page that the stage is on. Beyond the last town he stays there.
void Aubrith_BonusCtrl::showStageState(int32_t stage) {
  const int32_t now = std::min(stage, int32_t(m_vecStage.size()) - 1);
  for (int32_t i = 0; i < int32_t(m_vecStage.size()); ++i) {
    Object& town = *m_vecStage[size_t(i)];
    // Whole division gives the page. At stage 6, towns 5 to 9 show: 5 is passed, 6 is now and the
    // rest are shaded.
    town.setActive(i / kPageStages == now / kPageStages);
    town.find("Pass")->setActive(i < stage);
    town.find("Now")->setActive(i == now);
    town.find("Shade")->setActive(i > now);
  }
}

void Aubrith_BonusCtrl::showOdds(const Ref<Label>& label, int32_t odds) {
  label->text = "x" + text::number(odds);
  label->object().setActive(true);
}

void Aubrith_BonusCtrl::hideOdds() {
  for (const Ref<Label>& label : {m_Label_BigOdds, m_Label_NormalOdds}) label->object().setActive(false);
}
