#pragma once

#include "games/slots/common/round/slot_free_game.h"
#include "games/slots/torvane/rules/records.h"

class FreeCounter;
class SlidingMsgMgr;
class Torvane_LongWild;
class Torvane_MainGame;
class Torvane_ShowResult;
class Torvane_Strike;
class Torvane_WheelMgr;

// Torvane's five free spins, before which the player chooses one of two ladies. She stands over her reel until they
// end. Vines has a single wild beside her, which climbs up and down the fourth reel; Athena's strike down on the first
// three reels, and some of them stay.
class Torvane_FreeGame : public SlotFreeGame {
 public:
  Ref<Torvane_MainGame> OwnRound;
  Ref<Torvane_WheelMgr> Reels;
  Ref<Torvane_ShowResult> Results;
  Ref<Torvane_Strike> Strike;  // for its shaking
  Ref<SlidingMsgMgr> MsgMgr;
  Ref<FreeCounter> Counter;
  std::vector<Ref<Image>> m_vecBg;         // Vines', Athena's
  std::vector<Ref<Object>> m_vecAir;       // and what drifts there
  Ref<Image> m_imgDark;                    // behind the ladies while the player chooses
  Ref<Object> m_goChoose;                  // and the words above them
  std::vector<Ref<Object>> m_vecWild;      // by entry: a wild over the reels, in its flash
  std::vector<Ref<Object>> m_vecLighting;  // by entry
  Ref<Object> m_goTrail;

  Torvane_FreeGame();
  void reset() override;
  void resume(const torvane::RecoverData&);  // with a level: they are under way
  void take(const torvane::FreeSpinAck&);
  void startWith(int32_t remaining) { m_iRemainingFreeTimes = remaining; }
  bool isLastSpin() const { return m_iRemainingFreeTimes <= 1; }
  torvane::Level level() const { return m_cFreeSelect; }
  void onLevel(int32_t level);

  FIELDS_ON(SlotFreeGame, OwnRound, Reels, Results, Strike, MsgMgr, Counter, sized(m_vecBg, 2), sized(m_vecAir, 2),
            m_imgDark, m_goChoose, sized(m_vecWild, slot::kCells), sized(m_vecLighting, slot::kCells), m_goTrail)
  METHODS(onLevel)

 protected:
  void onStart() override;
  Routine turnIn() override;
  void showRecovered() override;
  Routine enter() override;
  Routine beforeSpin() override;
  void showCount() override;
  void onSpin() override;
  Routine stopReels() override;
  Routine beforeSettle() override;
  Routine showWin() override;
  Routine turnOut() override;

 private:
  Routine lightUp();
  Routine choose();
  void showGround(torvane::Level);  // with its music
  Routine strikeDown(std::set<int> wilds);
  Routine climb(int to);
  void keepWilds();
  void hold(const std::set<int>& wilds);
  void showWild(int entry, bool isShown);

  torvane::Level m_cFreeSelect = torvane::NoLevel;
  int32_t m_iRemainingFreeTimes = 0, m_iFree1WildSpace = -1;
  std::vector<int32_t> m_vecFree2StopWild;
  std::set<int> m_held;          // entries of the wilds that stay for the next spin
  std::vector<Vec3> m_vecPlace;  // of the wilds over the reels
};
