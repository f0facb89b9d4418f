#pragma once

#include "games/slots/common/column/wheel_mgr.h"
#include "games/slots/kestrane/game_manager.h"

namespace Kestrane {

// While it spins it never shows two scatters from its strip.
class Ksn_Reel : public ColumnReel {
 protected:
  void feed() override;
};

// Only the last reel listens, and only when it will complete the five scatters.
class Ksn_WheelMgr : public ColumnWheelMgr {
 public:
  Ref<Ksn_GameManager> gameManager;

  void showFace(const slot::Face&);
  void takeResult();  // the face to stop on, and whether to listen
  void showRows();    // that face, in the rows that are passing
  void SetReelFacePreLater(bool bIsFree);
  void ChkHaveListen() override;
  void StopReelNow() override;
  Image& imageOf(int32_t cell) const { return m_vecReel[size_t(cell / 3)]->imageAt(placeOf(cell)); }
  int32_t symbolOf(int32_t cell) const { return m_vecReel[size_t(cell / 3)]->symbolAt(placeOf(cell)); }

  FIELDS_ON(ColumnWheelMgr, gameManager)

 protected:
  void onStart() override;

 private:
  static ColumnReel::Place placeOf(int32_t cell) { return ColumnReel::Place(ColumnReel::Top + cell % 3); }
  void listen();
};

// The frame over the last reel while that listens; all but its scatters are dark meanwhile.
class Ksn_ListenFrame : public Component {
 public:
  Ref<Panel> sp_Alpha;
  Ref<ColumnReel> m_reel;

  void ShowListenObj(bool);
  bool Get_BoolIsListen() const { return m_IsListen; }

  FIELDS(sp_Alpha, m_reel)

 protected:
  void onUpdate() override;

 private:
  void darken();
  bool m_IsListen = false;
};

}  // namespace Kestrane
