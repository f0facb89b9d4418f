#pragma once

#include "engine/engine.h"

class GameSoundMgr;

// What frames the map of the photo drive.

// The five animals' photos with what they pay.
class Kolvast_BonusPhotoOddsHnd : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> m_vecPhoto;
  std::vector<Ref<Label>> m_lPhotoOdds;
  std::vector<Ref<Object>> m_vecGoPhotoFrame, m_vecPhotoShine;

  void setPhotoOddsInit(const std::vector<int32_t>& odds);
  Routine photoOddsFontAni(int32_t animal);  // it has just been found

  FIELDS(SndMgr, m_vecPhoto, m_lPhotoOdds, m_vecGoPhotoFrame, m_vecPhotoShine)
};

// A page of stages with their multipliers; a car stands on the present one.
class Kolvast_BonusStageAllHnd : public Component {
 public:
  std::vector<Ref<Object>> m_vecStageHnd;  // each with Title, Odds, Car, Light and Frame

  void goStage(int32_t stage, const std::vector<int32_t>& odds);
  Object& slotOf(int32_t stage) const { return *m_vecStageHnd.at(size_t(stage) % m_vecStageHnd.size()); }
  std::string oddsOf(int32_t stage) const;  // on the next page, too

  FIELDS(m_vecStageHnd)

 private:
  std::vector<int32_t> m_vecOdds;
};

// The tries that are left: a film each.
class Kolvast_BonusTimesAllHnd : public Component {
 public:
  std::vector<Ref<Object>> m_vecTimesHnd;

  void setInitShow(int32_t times);
  Routine setTimesDecrease(int32_t times);  // so many are left

  FIELDS(m_vecTimesHnd)
};
