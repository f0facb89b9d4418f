#include "games/slots/salvenor/bonus_ctrl.h"

#include <algorithm>

#include "games/slots/salvenor/bonus_duel.h"
#include "games/slots/salvenor/main_game.h"
#include "games/slots/salvenor/rules/hunt.h"

REGISTER_COMPONENT(Salvenor_BonusCtrl)

using enum uncounted::Protocol::Command;
using enum uncounted::Protocol::GameState;
using salvenor::kDuel;
using salvenor::kMaps;

void Salvenor_BonusCtrl::reset() {
  stopAll();
  m_iCurScene = 0;
  tween::killOn(m_twAlphaWhite);
  m_twAlphaWhite->color.a = 0;
  m_objCommon->setActive(false);
  m_bonusInfo->setActive(false);
  for (const Ref<Salvenor_BounsSceneBase>& scene : m_vecBonusScene) scene->object().setActive(false);
}

void Salvenor_BonusCtrl::take(const Salvenor_BonusSpinAck& spin) {
  if (m_iCurScene == 0 || spin.m_iBonusCurStage != m_iCurScene) throw Error("another scene is on show");
  if (int(spin.m_vecBonusCreditList.size()) < salvenor::placesOf(m_iCurScene)) throw Error("some places have no score");
  m_spin = spin;
}

bool Salvenor_BonusCtrl::goesOn() const { return Round->play.m_iState == GAME_STU_BONUSGAME; }

Routine Salvenor_BonusCtrl::play(std::optional<Salvenor_RecoverData> recovery) {
  m_spin = {.m_iBonusSelfLives = salvenor::kLives, .m_iBonusEnemyLives = salvenor::kLives};
  int scene = kMaps;
  if (recovery) {
    scene = std::clamp(recovery->m_iBonusCurStage, kMaps, kDuel);
    m_spin.m_iAccumulateBonusWin = recovery->m_iBonusWin;
    if (scene == kDuel) {
      m_spin.m_iBonusSelfLives = recovery->m_iBonusSelfLives;
      m_spin.m_iBonusEnemyLives = recovery->m_iBonusEnemyLives;
    }
  }
  Bars->SetBtnState(SlotBars::START_UNENABLE);
  if (recovery)
    Bars->bottom().SetWinMoneyNow(m_spin.m_iAccumulateBonusWin);
  else
    Bars->bottom().SetWinMoney(0);
  co_await switchBonusScene(scene, !recovery);
  while (goesOn()) {
    co_await pick();
    if (!goesOn())
      co_await youWin();
    else if (m_iCurScene < kDuel)
      co_await switchBonusScene(m_iCurScene + 1, true);
  }
  reset();
  SndMgr->StopSound();
  SndMgr->StopMusic();
}

// Behind a white light, in which the server opens it.
Routine Salvenor_BonusCtrl::switchBonusScene(int number, bool asks) {
  constexpr float kFadeIn = 1, kFadeOut = 0.5f;
  const double shownAt = Clock::now() + kFadeIn;
  m_objCommon->setActive(true);
  tween::fade(m_twAlphaWhite, 1, kFadeIn);
  if (asks) {
    Round->request(U2G_BONUSGAME_START_REQ);
    co_await Round->answer();
    if (!goesOn()) co_return;
  }
  const bool hasOtherMusic = m_iCurScene == 0 || number == kDuel;
  m_iCurScene = number;
  if (hasOtherMusic) playMusic();
  co_await seconds(std::max(shownAt - Clock::now(), 0.0));
  tween::fade(m_twAlphaWhite, 0, kFadeOut);
  for (size_t i = 0; i < m_vecBonusScene.size(); ++i) m_vecBonusScene[i]->object().setActive(int(i) + 1 == number);
  m_vecBonusScene.at(size_t(number - 1))->Init();
  if (number == kMaps) co_await showInfo();
  if (number == kDuel) m_BonusS4Crl->setLife(m_spin.m_iBonusSelfLives, m_spin.m_iBonusEnemyLives);
}

void Salvenor_BonusCtrl::playMusic() { SndMgr->PlayBGM(m_iCurScene == kDuel ? "BGM_BONUS_4" : "BGM_BONUS_1_3"); }

Routine Salvenor_BonusCtrl::showInfo() {
  const Ref<SlotBars> bars = Bars;
  m_bonusInfo->setActive(true);
  co_await bars->clicked(SlotBars::WAIT_TO_START, &SlotBars::startClicked);
  SndMgr->Play("SE_BTN_SEL");
  bars->SetBtnState(SlotBars::START_UNENABLE);
  m_bonusInfo->setActive(false);
}

Routine Salvenor_BonusCtrl::pick() {
  const Ref<Salvenor_BounsSceneBase> scene = m_vecBonusScene.at(size_t(m_iCurScene - 1));
  co_await scene->showTarget();
  Round->pick(scene->picked());
  co_await Round->answer();
  co_await scene->showResult(m_spin.m_iThisWin, m_spin.m_vecBonusCreditList);
  addWin(m_spin.m_iThisWin);
  if (m_spin.m_iBonusLv4GiftWins > 0) {
    co_await m_BonusS4Crl->showTreasure(m_spin.m_iBonusLv4GiftID, m_spin.m_iBonusLv4GiftWinType,
                                        m_spin.m_iBonusLv4GiftWins);
    addWin(m_spin.m_iBonusLv4GiftWins);
  }
  Round->request(U2G_BONUSGAME_SETTLE_REQ);
  co_await Round->answer();
}

void Salvenor_BonusCtrl::addWin(int32_t credits) {
  if (credits < 1) return;
  Bars->bottom().AddWinMoney(credits);
  Bars->count(credits, Purse::Rolling);
}

Routine Salvenor_BonusCtrl::youWin() {
  const Ref<SlotBars> bars = Bars;
  SndMgr->StopMusic();
  if (m_iCurScene == kDuel) {
    const char* const end = m_spin.m_iBonusSelfLives < 1 ? "SE_SCEN4_FINAL_LOSE" : "SE_SCEN4_FINAL_WIN";
    SndMgr->Play(end);
    co_await seconds(SndMgr->lengthOf(end));
  }
  const int32_t total = m_spin.m_iAccumulateBonusWin;
  if (total > 0) co_await Round->showBanner(0, total, true);
  bars->bottom().SetWinMoneyNow(total);
  Round->_updUsrMoney();
  co_await bars->clicked(SlotBars::WAIT_TO_TAKE, &SlotBars::takeClicked);
  bars->SetBtnState(SlotBars::TAKE_UNENABLE);
}
