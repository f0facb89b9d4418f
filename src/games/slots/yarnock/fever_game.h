#pragma once

#include <optional>

#include "engine/engine.h"
#include "games/slots/yarnock/rules/records.h"

class YrnK_CameraShake;
class YrnK_FeverEft;
class YrnK_MainGame;
class YrnK_ShowResult;
class YrnK_WheelMgr_Fake;

// The fever: cells that show its symbol stay, the others turn again and again, for as long as the server says. Only the
// last face pays: by its lines, or at once if all cells are alike. `play` in the source reads from top to bottom.
class YrnK_FeverGame : public Component {
 public:
  enum FeverWinType : uint8_t { NoWin, LineWin, AllSameWin };

  Ref<YrnK_MainGame> Round;
  Ref<YrnK_WheelMgr_Fake> WheelMgr;
  Ref<YrnK_ShowResult> ShowResult;
  Ref<YrnK_FeverEft> FeverEft;
  Ref<YrnK_CameraShake> CameraShake;

  Routine _FeverStart(slot::Face landed);  // the cells that have won it catch fire
  Routine play(std::optional<YrnK_RecoverData>);
  void take(const YrnK_FeverSpinAck& ack) { m_ack = ack; }
  void reset();  // the main game's reels

  FIELDS(Round, WheelMgr, ShowResult, FeverEft, CameraShake)

 protected:
  void onCreate() override;

 private:
  void recover(const YrnK_RecoverData&);
  Routine spin();
  void ShowFeverFrameAni(int cell);
  Routine ShowFireBall(int cell);
  void ChkReelCanSpin(const slot::Face&);
  FeverWinType prizeType() const;
  Routine _showAllSame();
  Routine _showYouWin(FeverWinType);
  void showTitle();

  YrnK_FeverSpinAck m_ack;
  uint8_t m_iFeverSymbolID = 0;
  std::vector<int32_t> m_vecFeverReel;  // the cells that turn
  bool m_isRunning = false;
};
