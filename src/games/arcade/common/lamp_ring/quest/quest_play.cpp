/*
 * Plays a drawn round from the light's start to the lamp card, as one chain of awaited steps.
 * show() runs the ring and the reels together, lets the reels settle first, puts a fight in
 * between when two enemies match, and then stops the light on the first item's lamp. The ending is
 * chosen by the kind of prize, not by the fight, so a fight with a normal prize ends the normal
 * way. The prize needs two enemy slots and one item, as both lists are read unchecked.
 */
#include "games/arcade/common/lamp_ring/quest/quest_play.h"

#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(lamp_ring::QuestPlay)

namespace lamp_ring {
namespace {

constexpr int DEF_FLASH_TIMES_NOR = 4, DEF_FLASH_TIMES_SP = 2;
constexpr float DEF_REEL_SPIN_TIME = 2, DEF_GOD_STOP_DELAY = 3, DEF_BONUS_STOP_DELAY = 3, kBeforeFlash = 0.5f;
constexpr std::string_view kFigureNames[] = {"MONKEY", "BOY", "MONK", "BULL"}, kColourNames[] = {"R", "G", "Y"};

}  // namespace

// A matching pair is itself the enemy. Without one a nonzero m_cFight names it, and zero falls
// back to the first reel: slots 2 and 4 with m_cFight 1 give 1, not 2.
int QuestPlay::enemy() const {
  return m_prize.isBattle() || !m_prize.m_cFight ? m_prize.m_vecEnemySlot[0] : m_prize.m_cFight;
}

Routine QuestPlay::show() {
  SndMgr->Play("NOR_SE_LIGHT_START");
  co_await quest->monkey->play(MonkeyFlyHnd::SPEED_UP);
  showBetStands();
  lightStarts();
  quest->ring->StartSpin(data().lastRound().m_cPosition);
  quest->wheel->StartSpin();
  quest->background->play(true);
  SndMgr->Play("NOR_SE_LIGHT_RUN");
  co_await seconds(DEF_REEL_SPIN_TIME);
  reelsStop();
  co_await quest->wheel->StopSpin(m_prize.m_vecEnemySlot);

  if (m_prize.isBattle()) {
    SndMgr->Play("NOR_SE_REEL");
    co_await quest->wheel->PlayFrameEffect();
    co_await intoBattle();
    co_await quest->fight->showFight(enemy(), data().m_iRandomSeed, m_prize.isSpecial());
  } else {
    co_await withoutBattle();
  }
  if (m_prize.isSpecial()) co_await beforeSpecialStop();
  // StartSpin took a position, but StopSpin takes an index that counts the doors too, so the lamp
  // has to be converted.
  co_await quest->ring->StopSpin(quest->ring->getRealLightIndex(firstItem().m_cPrizePosition),
                                 m_prize.m_cBaccaratPrize);
  if (m_prize.isSpecial())
    co_await showSpecial();
  else
    co_await showNormal();
}

Routine QuestPlay::intoBattle() {
  SndMgr->Play("NOR_SE_INTO_BATTLE");
  co_await quest->monkey->play(MonkeyFlyHnd::INTO_BATTLE);
  quest->background->Stop();
  quest->wheel->fadeOut();
  playFightMusic(0);
}

void QuestPlay::playFightMusic(float delay) {
  constexpr float kVolume = 0.5f;
  SndMgr->SetMusicVolume(kVolume);
  SndMgr->DelayPlay(numbered(quest->m_vecFightBGM, m_prize.m_vecEnemySlot[0]), delay, true);
}

// The god holds the light for three seconds. The dragon's fanfare interrupts the fight music,
// which is queued to return when the fanfare's length has passed. Other enemies add no wait.
Routine QuestPlay::beforeSpecialStop() {
  if (enemy() == ENEMY_GOD) co_await seconds(DEF_GOD_STOP_DELAY);
  if (enemy() != ENEMY_DRAGON) co_return;
  const Ref<Sound> fanfare = SndMgr->sound("FT_SE_BIG_WIN");
  SndMgr->StopMusic();
  SndMgr->Play(fanfare);
  playFightMusic(fanfare->length);
  co_await seconds(fanfare->length);
}

// --- after the light has stopped

Routine QuestPlay::showNormal() {
  // The flashing runs beside the voices and the card and is awaited last, so the show can't end
  // before the result lamp stands alone.
  const Run flashing = start(flashAndShowAlone());
  if (m_prize.isBattle()) {
    quest->fight->fadeOut();
  } else {
    quest->monkey->setShow(MonkeyFlyHnd::SPEED_DOWN);
    quest->background->play(false);
  }
  co_await seconds(speak(SndMgr->sound("NOR_SE_LIGHT_STOP")->length));
  showLampCard();
  co_await seconds(std::max(playFigure(), SndMgr->sound("NOR_SE_RUSULT_FRAME")->length));
  co_await flashing;
}

Routine QuestPlay::flashAndShowAlone() {
  co_await quest->ring->flash(firstItem().m_cPrizePosition, DEF_FLASH_TIMES_NOR, kBeforeFlash);
  quest->ring->showResult(firstItem().m_cPrizePosition);
}

Routine QuestPlay::showSpecial() {
  const bool isBonus = enemy() == ENEMY_GOD, flashesLong = m_prize.m_vecEnemySlot[0] == ENEMY_GOD;
  const Run flashing =
      start(flashAndCall(flashesLong ? DEF_FLASH_TIMES_NOR : DEF_FLASH_TIMES_SP, flashesLong ? 0 : kBeforeFlash));
  // Other enemies need their further lamps lit before the award is shown. A bonus has none, so its
  // flashing runs on beside the award.
  if (!isBonus) co_await flashing;
  quest->fight->fadeOut();
  co_await quest->fullScreen->showAward(m_prize.m_cPrizeType);

  showLampCard();
  quest->m_splHnd->showKind(m_prize.m_cPrizeType);
  const double spoken = Clock::now() + speak(0);
  if (isBonus) {
    SndMgr->Play("NOR_SE_BONUS_SHOW");
    co_await quest->bonus->show(m_prize.m_iBonusValue, data().m_iRandomSeed, DEF_BONUS_STOP_DELAY);
    SndMgr->Play("NOR_SE_BONUS_STOP");
  }
  // Waits for what is left of the voices; this is below zero when the bonus show outlasted them.
  co_await seconds(spoken - Clock::now());
}

Routine QuestPlay::flashAndCall(int flashTurn, float waitFlashTime) {
  co_await quest->ring->flash(firstItem().m_cPrizePosition, flashTurn, waitFlashTime);
  if (enemy() != ENEMY_GOD) co_await showFurtherLamps();
  playFigure();
}

Routine QuestPlay::showFurtherLamps() {
  const std::vector<PrizeItem>& items = m_prize.m_vecPrizeItemList;
  if (enemy() == ENEMY_DRAGON) {
    SndMgr->Play("NOR_SE_WIN_HIT");
    // The light already stands on the first item's lamp, so balls go to the rest only. The loop
    // below then marks them all.
    co_await quest->balls->showHitBallAward(std::vector(items.begin() + 1, items.end()));
    for (const PrizeItem& item : items) quest->ring->lampAt(item.m_cPrizePosition).showIsResult();
    co_return;
  }
  // Items at 3, 7 and 12 give the runs 3 to 7 and 7 to 12; a single item gives none.
  for (size_t i = 1; i < items.size(); ++i) {
    SndMgr->Play("NOR_SE_WIN_RUN");
    co_await quest->ring->awardRun(items[i - 1].m_cPrizePosition, items[i].m_cPrizePosition);
  }
}

void QuestPlay::showLampCard() {
  quest->wheel->fadeOut();
  cardsShow();
  quest->m_norHnd->showLamp(firstItem());
  checkPrizePosition();
  SndMgr->Play("NOR_SE_RUSULT_FRAME");
}

float QuestPlay::speak(float delay) {
  const PrizeItem& item = firstItem();
  const Ref<Sound> side = SndMgr->baccaratVoice(m_prize.m_cBaccaratPrize);
  Ref<Sound> lamp;
  // Figure and colour count from 1, the name tables from 0: figure 2 with colour 3 asks for
  // NOR_VOICE_BOY_Y.
  if (item.hasVoice())
    lamp = SndMgr->sound(text::format("NOR_VOICE_{0}_{1}",
                                      {kFigureNames[item.m_cSymbolPeople - 1], kColourNames[item.m_cSymbolColor - 1]}));
  SndMgr->DelayPlay(side, delay);
  SndMgr->DelayPlay(lamp, delay + SndMgr->lengthOf(side));
  return SndMgr->lengthOf(side) + SndMgr->lengthOf(lamp);
}

float QuestPlay::playFigure() {
  if (!firstItem().hasVoice()) return 0;
  const Ref<Sound> call = SndMgr->sound("NOR_SE_SYMBOL_" + std::string(kFigureNames[firstItem().m_cSymbolPeople - 1]));
  SndMgr->Play(call);
  return call->length;
}

}  // namespace lamp_ring
