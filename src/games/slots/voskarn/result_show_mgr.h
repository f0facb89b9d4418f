#pragma once

#include "engine/engine.h"
#include "games/slots/voskarn/rules/records.h"

class Slot_ResultReelCtrl;
class Vkrn_FeatureParticle;
class Vkrn_WheelMgr;

// What a spin of Voskarn has won, over the reels at rest: wilds move, all other symbols flash. It also shows the
// scatters, and the coins that the money bags send to the free games' win. All of it is about the face on the reels.
class Vkrn_ResultShowMgr : public Component {
 public:
  Ref<Vkrn_WheelMgr> WheelMgr;
  std::vector<Ref<Slot_ResultReelCtrl>> m_arrResultReel;  // by cell
  // Motions of slots/cell; the wild's by mode.
  std::vector<std::string> m_arrWildPrefix;
  std::string m_szScttrAppearPrefix = "land", m_szScttrResultPrefix = "cheer", m_szFreeFeaturePrefix = "shake";
  Ref<Object> m_goFtrPrtcl;  // its clones stand beside it

  Routine ShowResult(std::vector<pX51_LineInfo>);  // all at once; then they go on one by one, until Clear
  void ShowPreview(int cell) { move(cell, m_szScttrAppearPrefix); }
  Routine ShowScatterResult();
  Routine ShowMoneyBagFeature(Callback<void()> addMoneyCB);  // called when the coins have arrived
  void Clear();

  FIELDS(WheelMgr, m_arrResultReel, m_arrWildPrefix, m_szScttrAppearPrefix, m_szScttrResultPrefix,
         m_szFreeFeaturePrefix, m_goFtrPrtcl)

 protected:
  void onStart() override;

 private:
  float _ShowSingleResult(const pX51_LineInfo&);  // both answer how long one pass takes
  float move(int cell, const std::string& motion);
  Routine _ShowSeparateResult(std::vector<pX51_LineInfo>);
  void uncover(int cell);
  Ref<Vkrn_FeatureParticle> _getFromPool();

  std::vector<Ref<Vkrn_FeatureParticle>> m_vecFtrPrtclPool;  // the idle ones are inactive
  Run m_cycle;
};
