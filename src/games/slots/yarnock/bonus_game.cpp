/*
 * Runs the bonus game as one coroutine, from the start button to the taking of the win. Each
 * round, spin asks the server for a symbol and stops the light on it, then fight plays the
 * matching attack or takes a life. What the server said is kept in m_ack, which take and takeLives
 * fill and all the steps read, so an answer must be stored there before the wait for it ends. The
 * pauses between steps are matched by hand to the animations and sounds.
 */
#include "games/slots/yarnock/bonus_game.h"

#include <algorithm>

#include "games/slots/yarnock/bonus_lamp_mgr.h"
#include "games/slots/yarnock/bonus_ui.h"
#include "games/slots/yarnock/camera_shake.h"
#include "games/slots/yarnock/main_game.h"
#include "games/slots/yarnock/show_result.h"
#include "games/slots/yarnock/wild_mgr.h"

REGISTER_COMPONENT(YrnK_BonusGame)

using yarnock::BonusSymbol;
using enum YrnK_BonusEft::YK_Action;
using enum YrnK_BonusEft::CK_Action;

// Gives the lives for the first round, before there is any spin's answer; open reads them from
// m_ack when there is no recovery.
void YrnK_BonusGame::takeLives(int32_t level, int32_t lives) {
  m_ack.m_iCurBonusLevel = level;
  m_ack.m_iRemainingBonusTimes = lives;
}

void YrnK_BonusGame::take(const YrnK_BonusSpinAck& ack) {
  // Everything is checked before it is stored, so a refused answer leaves the last one in place.
  // The symbol is later cast to BonusSymbol and chooses lamp and attack.
  if (ack.m_iBonusSymbol < 0 || ack.m_iBonusSymbol >= yarnock::kBonusSymbols)
    throw Error("the ring has no such symbol");
  if (ack.m_iBonusThisWin < 0 || ack.m_iAccumulateBonusWin < 0) throw Error("a win is below 0");
  m_ack = ack;
}

void YrnK_BonusGame::showStage(bool is) {
  for (const Ref<Object>& part : m_goBonusMainObj) part->setActive(is);
  for (const Ref<Object>& part : m_vecMainObj) part->setActive(!is);
}

void YrnK_BonusGame::reset() {
  showStage(false);
  BonusUI->BonusTitleInit();
  BonusEft->YKKCloudInit();
}

// Takes 8.2 seconds in all. The title is left standing at the end, for open to send away.
Routine YrnK_BonusGame::delayShowIntoBonus(slot::Face face) {
  co_await seconds(0.8);
  Round->WildMgr->WildInit();
  Round->WheelMgr->_SymbolAllSetDark(true);
  for (int entry = 0; entry < slot::kCells; ++entry)
    if (face[size_t(entry)] == YrnK_Protocol::Bonus) Round->Results->ShowSymbolAni(entry, "cheer");
  Round->SndMgr->StopMusic();
  play(0, "BonusIntoMusic", 0);
  co_await seconds(2.5);
  BonusEft->ShowCloud();
  co_await seconds(0.5);
  Round->SndMgr->Play({"BonusMonkeyV", Random::global().range(0, 2)}, 0.5f);
  co_await seconds(0.2);
  BonusEft->ShowYKKCloud();
  co_await seconds(0.8);
  BonusEft->ShowCloudParticle();
  BonusUI->setBonusWordPos(true);
  co_await seconds(0.5);
  Round->SndMgr->Play("BonusVoice", 1);
  co_await seconds(2.9);
}

Routine YrnK_BonusGame::play(std::optional<YrnK_RecoverData> recovery) {
  const Ref<SlotBars> bars = Round->Bars;
  open(recovery);
  co_await bars->waitForStart();
  Round->MsgMgr->HideMsg();
  Round->request(YrnK_Protocol::YrnK_U2G_BONUSGAME_START_REQ);
  co_await Round->answer();

  // The first round is played in any case, and whether another follows is known only after the
  // fight, from the lives in the latest answer.
  for (bool hasLives = true; hasLives;) {
    co_await spin();
    co_await fight();
    bars->bottom().SetWinMoneyNow(m_ack.m_iAccumulateBonusWin);
    Round->_updUsrMoney();
    hasLives = m_ack.m_iRemainingBonusTimes > 0;
    if (hasLives) co_await seconds(0.5);
  }

  co_await _delayShowBonusWin();
  co_await bars->waitForTake();
  // Only once the win is taken does the main game's look come back, so the panel is shown over the
  // bonus stage.
  reset();
}

// After a recovery, level, lives and win come from the saved record; otherwise the game begins at
// level 1 with a win of 0 and the lives given to takeLives.
void YrnK_BonusGame::open(const std::optional<YrnK_RecoverData>& recovery) {
  showStage(true);
  BonusLampMgr->LampAllInit();
  BonusLampMgr->LampScaling(0);
  BonusEft->BonusCharacterEftInit();
  BonusEft->YKKCloudInit();
  BonusUI->BonusWinNumInit();
  BonusUI->LevelUpEftHead(false);
  BonusUI->LevelUp(Round->settings, recovery ? recovery->m_iCurBonusLevel : 1);
  BonusUI->SetLife(recovery ? recovery->m_iRemainingBonusTimes : m_ack.m_iRemainingBonusTimes);
  Round->Bars->bottom().SetWinMoneyNow(recovery ? recovery->m_iBonusWin : 0);
  Round->SndMgr->PlayBGM("BonusMusic_03");
  Round->MsgMgr->ShowMsg(SlidingMsgMgr::CLICK_START);
  // After a recovery delayShowIntoBonus has not brought the title in, so there is nothing to send
  // out.
  if (!recovery) invoke({this, [this] { BonusUI->setBonusWordPos(false); }}, 0.3);
}

// The light runs for three seconds at least, however early the answer comes.
Routine YrnK_BonusGame::spin() {
  constexpr double kRunTime = 3;
  BonusLampMgr->StartSpin();
  Round->request(YrnK_Protocol::YrnK_U2G_BONUSGAME_SPIN_REQ);
  // Taken before the wait, so that both times run together: an answer after one second leaves two
  // to wait, and one after four seconds leaves none.
  const double due = Clock::now() + kRunTime;
  co_await Round->answer();
  co_await until([due] { return Clock::now() >= due; });
  const auto symbol = BonusSymbol(m_ack.m_iBonusSymbol);
  co_await BonusLampMgr->StopSpin(symbol);

  const int lamp = BonusLampMgr->stopLamp();
  BonusLampMgr->LampScaling(lamp);
  // The level on show is still the one from before this round, as levelUp changes it only after
  // the attack. The odds are therefore worked out from both, the old level and the one in the
  // answer.
  BonusUI->SetBonusWinLoc(BonusLampMgr->m_vecLamp[size_t(lamp)]->pos(),
                          yarnock::bonusOdds(Round->settings, symbol, BonusUI->shownLevel(), m_ack.m_iCurBonusLevel));
  // The round is settled once the light has stopped, and the attack waits for the answer.
  Round->request(YrnK_Protocol::YrnK_U2G_BONUSGAME_SETTLE_REQ);
  co_await Round->answer();
}

// --- the attacks, step by step

Routine YrnK_BonusGame::fight() {
  co_await seconds(0.5);
  switch (BonusSymbol(m_ack.m_iBonusSymbol)) {
    case BonusSymbol::FIST:
      co_await fist();
      break;
    case BonusSymbol::STICK:
      co_await stick();
      break;
    case BonusSymbol::MULTI_STICK:
      co_await multiStick();
      break;
    case BonusSymbol::EARTHQUAKE:
      co_await earthquake();
      break;
    case BonusSymbol::ULTRA_SKILL:
      co_await ultraSkill();
      break;
    case BonusSymbol::EXIT:
      co_await loseLife();
  }
}

Routine YrnK_BonusGame::loseLife() {
  BonusUI->ChangeLifeAni();
  // The answer already holds the lives that are left, so 0 here means that this was the last one.
  play(5, m_ack.m_iRemainingBonusTimes != 0 ? "nDeduction" : "nBonusOver");
  co_await seconds(1.05);
  // The number changes only after the shaking that ChangeLifeAni began, which lasts one second.
  BonusUI->SetLife(m_ack.m_iRemainingBonusTimes);
  co_await seconds(0.5);
}

// The common end of the four lesser attacks. They leave the bull red and on guard, and this brings
// him back to rest. The odds fly for half a second and stand for another second and a half.
Routine YrnK_BonusGame::showOdds() {
  BonusUI->ShowBonusWinNumAni();
  co_await seconds(2);
  BonusUI->BonusWinNumInit();
  BonusEft->ShowCattleKing_Act(Def_To_Idle);
  BonusEft->SetCattleKing_Color(false);
  co_await seconds(0.5);
}

// The after-images follow each other: the first shows for 0.22 seconds, then the second for 0.1 at
// the moment of the hit, when the bull turns red.
Routine YrnK_BonusGame::fist() {
  BonusEft->ShowYarnok_Act(Fist);
  play(1, "MonkeyAttVoice1");
  play(2, "MonkeyAtt_01");
  co_await seconds(0.1);
  BonusEft->SetYKLightEft(true, {130, -20});
  BonusEft->ShowCattleKing_Act(Def);
  co_await seconds(0.22);
  BonusEft->SetYKLightInit(true);
  BonusEft->SetYKLightEft(false, {10, -10});
  BonusEft->SetCattleKing_Color(true);
  BonusEft->ShowYK_Atk_Eft({-70, -10});
  co_await seconds(0.1);
  BonusEft->SetYKLightInit(false);
  co_await seconds(0.4);
  co_await showOdds();
}

// The first after-image stands for 0.3 seconds and the second for 0.15; the hit comes as the
// second goes out.
Routine YrnK_BonusGame::stick() {
  BonusEft->ShowYarnok_Act(Stick);
  play(1, "MonkeyAttVoice2");
  play(2, "MonkeyAtt_02");
  co_await seconds(0.1);
  BonusEft->SetYKLightEft(true, {130, 10});
  co_await seconds(0.1);
  BonusEft->ShowCattleKing_Act(Def);
  co_await seconds(0.2);
  BonusEft->SetYKLightEft(false, {70, 60});
  BonusEft->SetYKLightInit(true);
  co_await seconds(0.15);
  BonusEft->SetYKLightInit(false);
  BonusEft->SetCattleKing_Color(true);
  BonusEft->ShowEarthQuake(false);
  co_await seconds(0.5);
  co_await showOdds();
}

Routine YrnK_BonusGame::multiStick() {
  play(2, "MonkeyAtt_03");
  co_await seconds(0.1);
  BonusEft->ShowYarnok_Act(Multi_Stick);
  play(1, "MonkeyAttVoice3");
  co_await seconds(0.1);
  BonusEft->ShowCattleKing_Act(Def);
  co_await seconds(0.25);
  BonusEft->ShowYK_Atk_Eft({-80, 40});
  // Here both after-images stand at once, and go out together 0.45 seconds later.
  BonusEft->SetYKLightEft(true, {60, 40});
  BonusEft->SetYKLightEft(false, {0, -20});
  co_await seconds(0.05);
  BonusEft->SetCattleKing_Color(true);
  co_await seconds(0.4);
  for (const bool isFirst : {true, false}) BonusEft->SetYKLightInit(isFirst);
  co_await seconds(0.1);
  co_await showOdds();
}

Routine YrnK_BonusGame::earthquake() {
  BonusEft->ShowYarnok_Act(WaZa);
  play(3, "MonkeyBig01");
  play(2, "MonkeyAtt_04");
  co_await seconds(1);
  BonusEft->ShowCattleKing_Act(Def);
  BonusEft->ShowBigStick();
  co_await seconds(0.31);
  BonusEft->SetCattleKing_Color(true);
  BonusEft->ShowEarthQuake(true);
  co_await seconds(0.5);
  // Ends the pose that WaZa holds; without it the hero would not return to rest.
  BonusEft->ShowYarnok_Act(WaZa_end);
  co_await showOdds();
}

// The bull falls instead of defending himself, so this does not end with showOdds: the odds are
// shown while he lies there, and levelUp raises him again.
Routine YrnK_BonusGame::ultraSkill() {
  constexpr int kBalls = 5;
  BonusEft->ShowYarnok_Act(WaZa);
  play(3, "MonkeyBig02");
  play(2, "MonkeyAtt_05");
  co_await seconds(0.9);
  play(1, "MonkeyAttVoice4");
  co_await seconds(0.2);
  // Needs five fireballs in the effect's list. The first four take 0.45 seconds each and the last
  // 1.2, three seconds in all; only the last turns the bull red.
  for (int ball = 0; ball < kBalls; ++ball) {
    const bool isLast = ball == kBalls - 1;
    BonusEft->ShowUltraFireBall(ball);
    co_await seconds(0.1);
    BonusEft->ShowCattleKing_Act(GetHurt);
    // The upper bound is left out, so this is 0 or 1, and each sound is as likely as the other.
    play(1, Random::global().range(0, 2) ? "HitBull2" : "HitBull3");
    if (isLast) BonusEft->SetCattleKing_Color(true);
    co_await seconds(0.1);
    CameraShake->ShowShakeEft(true);
    co_await seconds(isLast ? 1 : 0.25);
  }
  BonusEft->ShowYarnok_Act(WaZa_end);
  BonusEft->ShowCattleKing_Act(Reborn_fall);
  play(1, "BullDown");
  BonusEft->SetCattleKing_Color(false);
  BonusUI->ShowBonusWinNumAni();
  co_await seconds(2);
  BonusUI->BonusWinNumInit();
  co_await levelUp();
}

Routine YrnK_BonusGame::levelUp() {
  BonusEft->ShowCattleKing_Act(Reborn_up);
  play(1, Random::global().range(0, 2) ? "BullUp" : "BullUp2");
  play(2, "BullReNew");
  BonusUI->LevelUpEftHead(true);
  co_await seconds(0.3);
  BonusEft->ShowCK_RebornEft();
  CameraShake->ShakeAniInit();
  co_await seconds(0.4);
  // The numbers grow for 0.3 seconds, change while they are large, and shrink back. The wait
  // before LevelUp matches that time.
  BonusUI->LevelUpLvOdds(1, 1.5f);
  play(3, "BonusLevelUp", 0.5f);
  co_await seconds(0.3);
  // From here on the new level is on show, and the next spin reckons its odds from it.
  BonusUI->LevelUp(Round->settings, m_ack.m_iCurBonusLevel);
  BonusUI->LevelUpEftHead(false);
  BonusUI->LevelUpLvOdds(1.5f, 1);
  co_await seconds(0.5);
}

// --- its end

Routine YrnK_BonusGame::_delayShowBonusWin() {
  // Seconds for each tier's panel, so tiers must stay within 0 to 2.
  static constexpr double times[] = {4, 5, 8};
  co_await seconds(1);
  const int32_t win = m_ack.m_iAccumulateBonusWin;
  // A win too small for any tier gives a number below 0. It is raised to 0, so that it gets the
  // smallest panel and the index stays valid.
  const int tier = std::max(Round->WinMgr->tierOf(float(Round->winRate(win))), 0);
  Round->SndMgr->StopMusic();
  if (tier == 2)
    Round->SndMgr->PlayBGM("MegaWin");
  else
    Round->SndMgr->Play(YrnK_MainGame::kPanelSound[tier], 0.5f);
  Round->showPanel(tier, win);
  co_await seconds(times[tier]);
}

void YrnK_BonusGame::play(int channel, const char* sound, float volume) {
  Round->SndMgr->playOn(channel, sound, volume);
}
