/*
 * Holds the parts of the stage by reference and answers the calls of a round by passing them on to
 * these parts. QuestPlay drives the same parts directly during a draw, so what a show leaves lit
 * or open is put back through the calls here.
 */
#pragma once

#include "games/arcade/common/lamp_ring/fight/fight_mgr.h"
#include "games/arcade/common/lamp_ring/quest/awards.h"
#include "games/arcade/common/lamp_ring/quest/journey.h"
#include "games/arcade/common/lamp_ring/quest/wheel_hnd.h"
#include "games/arcade/common/lamp_ring/stage.h"

namespace lamp_ring {

// The stage of the games in which a hero travels inside the ring and fights for the special prizes.
class QuestStage : public Stage {
 public:
  Ref<SoundMgr> SndMgr;
  Ref<MerryLightHnd> ring;
  Ref<BackgroundHnd> background;
  Ref<MonkeyFlyHnd> monkey;
  Ref<WheelHnd> wheel;
  Ref<FightMgr> fight;
  Ref<AwardCard> m_norHnd, m_splHnd;
  Ref<AwardFullScrHnd> fullScreen;
  Ref<AwardShootMgr> balls;
  Ref<BonusPlate> bonus;
  Ref<ChgStageAniHnd> curtain;
  std::vector<Ref<Sound>> m_vecFightBGM;  // by enemy

  void roomJoined() override { background->play(false); }
  void showWait() override;
  void openBetting(const HistoryItem& lastRound) override;
  void lightAll(const HistoryItem& lastRound) override;
  void resultIsIn() override;
  // Two enemies alike are enough, even with a normal prize, so a fight without a special prize
  // changes the stage too.
  bool changesAfter(const PrizeInfo& prize) const override { return prize.isBattle() || prize.isSpecial(); }
  Routine change() override;
  void resultEnds() override { wheel->clear(); }
  // Four tunes, one for each enemy from ENEMY_GOD to ENEMY_SPIDER.
  FIELDS(SndMgr, ring, background, monkey, wheel, fight, m_norHnd, m_splHnd, fullScreen, balls, bonus, curtain,
         sized(m_vecFightBGM, 4))
};

}  // namespace lamp_ring
