#pragma once

#include "engine/engine.h"
#include "games/slots/common/rules/face.h"
#include "games/slots/crelix/rules/records.h"

class Crelix777_FeaturePrizePoolCtr;
class Crelix777_WheelMgr;
class GameSoundMgr;
class PX_UNumberAnimation;
class ReelSet;

// One of Crelix's five small slots, from the template crelix/feature. It grows out of its reel's feature symbol, plays
// one spin beside its prize table, and shrinks back: there it stays parked, with its win, until the next main spin.
class Crelix777_FeatureMgr : public Component {
 public:
  Ref<Crelix777_WheelMgr> WheelMgr;
  Ref<GameSoundMgr> SndMgr;
  int32_t m_iFeatureType = 0;  // and the number of its main reel
  Ref<Panel> m_cgOpen;         // lies above the parked ones meanwhile
  Ref<Image> m_imgShade;
  Ref<Object> m_tfSlot, m_tfTable;
  Ref<ReelSet> Reels;
  Ref<Crelix777_FeaturePrizePoolCtr> m_FeaturePrizePoolCtr;
  Ref<PX_UNumberAnimation> m_numWin;
  std::vector<Ref<Image>> m_imgExtraOdds;  // by reel, on the pay line
  Ref<Object> m_tfWheelObj;                // the sign that the wheel is won; may be none
  slot::Face m_iOriginalFace;
  std::vector<uint8_t> m_iTopSymbolID;  // are heard when they stop on the pay line
  float m_fEnterSec = 0.6f, m_fLeaveSec = 0.6f;

  slot::Face faceOf(const Crelix777_FeatureData&) const;  // throws unless its reels can show it

  Routine enter();
  void logoAni();
  void spin();
  Routine result(slot::Face);
  Routine showWin(Crelix777_FeatureData, int32_t totalBet);
  Routine winExtraOdds(int32_t winScore);
  void showWheelSymbol(bool isOn);
  Routine leave();

  void recoverSmallSlot(const slot::Face&, int32_t win);  // 0: without its win bar
  bool isParked() const { return m_isParked; }
  int cell() const { return m_iCell; }  // of the main reels, that it covers
  void setDark(bool);
  void addWin(int32_t);  // of the wheel
  void hideFeatureWin();
  void resetFeatureSymbol();  // it is gone, whatever it was doing

  FIELDS(WheelMgr, SndMgr, m_iFeatureType, m_cgOpen, m_imgShade, m_tfSlot, m_tfTable, Reels, m_FeaturePrizePoolCtr,
         m_numWin, m_imgExtraOdds, m_tfWheelObj, m_iOriginalFace, m_iTopSymbolID, m_fEnterSec, m_fLeaveSec)

 protected:
  void onCreate() override;

 private:
  void coverSymbol();
  Object& part(std::string_view name) const { return *m_tfSlot->find(name); }
  uint8_t onPayLine(int reel) const;
  void stopCheckSymbol(int reel);
  Routine rollTo(int64_t win);

  Vec3 m_v3UPos, m_v3DPos, m_v3TablePos;
  std::vector<Vec3> m_v3ExtraOddsPos;
  int m_iCell = -1;
  bool m_isParked = false;
};
