#pragma once

#include <optional>

#include "engine/engine.h"
#include "games/slots/kolvastine/rules/records.h"

class GameSoundMgr;
class Kolvast_BonusMapHnd;
class Kolvast_BonusPhotoOddsHnd;
class Kolvast_BonusStageAllHnd;
class Kolvast_BonusTimesAllHnd;
class Kolvast_MainGame;
class SlotBars;

// Kolvastine's photo drive: the player picks trees on a map until the films are used up. Animals pay, a car leads to
// the next stage, and an empty photo costs a film.
class Kolvast_BonusCtrl : public Component {
 public:
  Ref<Kolvast_MainGame> Round;
  Ref<SlotBars> Bars;
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> m_goBonusAll, m_twBonusStart;  // the whole screen; the board before the first map
  Ref<Image> m_imgDusk;                      // over the reels, before it all
  Ref<Image> m_tweenBK;                      // the dark between
  std::vector<Ref<Object>> m_goFullMap;      // five, each for two stages
  Ref<Object> m_goFakeFullMap;               // slides over a map that has been opened
  Ref<Image> m_imgFakeFullMap;
  std::vector<Ref<Object>> m_twpLeaf;  // the curtain
  std::vector<Vec2> m_vecLeafOut, m_vecLeafIn;
  Ref<Object> m_goShine;  // flies from a stop to its panel
  std::vector<Ref<Kolvast_BonusMapHnd>> m_vecMapHnd;
  Ref<Kolvast_BonusPhotoOddsHnd> m_photoOddsHnd;
  Ref<Kolvast_BonusStageAllHnd> m_stgAllHnd;
  Ref<Kolvast_BonusTimesAllHnd> m_timesHnd;

  void takeMap(int32_t tries, int32_t stage);
  void take(const pX17_BonusSpinAck&);
  Routine play(std::optional<pX17_RecoverData>);
  void reset();

  FIELDS(Round, Bars, SndMgr, m_goBonusAll, m_twBonusStart, m_imgDusk, m_tweenBK, m_goFullMap, m_goFakeFullMap,
         m_imgFakeFullMap, m_twpLeaf, m_vecLeafOut, m_vecLeafIn, m_goShine, m_vecMapHnd, m_photoOddsHnd, m_stgAllHnd,
         m_timesHnd)

 protected:
  void onStart() override;

 private:
  Routine showStart();
  Routine pick();
  Routine reveal();
  Routine changeMap(bool isNextStage);
  Routine youWin();
  void askForMap();
  void setStageFullMap(const std::vector<pX17_BonusItem>& opened);
  void moveLeaves(bool isClosed, float secs);
  void dim(float alpha, float secs);
  void flyShine();  // from the stop that opens to its panel
  bool _chkMapCanClick() const;
  void playMusic(int32_t stage);

  pX17_BonusSpinAck m_photo;  // the last one
  int32_t m_iRemainingBonusTimes = 0, m_iCurBonusLevel = 0;
  int32_t m_nowGameLv = 0;  // whose map is shown
  int m_iSelectLocation = -1;
  bool m_canPick = false;
};
