#pragma once

#include "games/slots/tessily/jp_show_win.h"
#include "games/slots/tessily/rules/records.h"

namespace TSL {

class TSL_FeatureBarMgr;
class TSL_JpAddTimes;
class TSL_MainGame;

// The coin games that four or five golden reels win, one after the other: the player picks among eighteen coins until
// three show one flower. At the lowest bet there are no coins, and the mini is won at once.
class TSL_JpGame : public Component {
 public:
  Ref<TSL_MainGame> Round;
  Ref<TSL_JpEft> JpEft;
  Ref<TSL_JpShowWin> JpShowWin;
  Ref<TSL_JpAddTimes> JpAddTimes;
  Ref<TSL_FeatureBarMgr> FeatureBarMgr;
  Ref<Panel> m_goWheelRoot, m_cvsGrpJp;
  Ref<Particles> m_goUpAnim;                  // coins that go up before the others fall
  std::vector<Ref<Particles>> m_uiaCoinFall;  // from the left

  // What the server has said.
  int32_t m_iHitFeatureJpTimes = 0;   // games that are left, by its count
  int32_t m_iHitFeatureJpTimes_ = 0;  // and by ours
  int32_t m_iTotalOpenTimes = 0;      // the picks of a game

  void join(const TSL_RecoverData&);  // throws at what can't be, as take() does
  void take(const TSL_FeatureJPGameData&);
  Routine EnterJp(bool isInFreeGame);  // until the slot may go on

  FIELDS(Round, JpEft, JpShowWin, JpAddTimes, FeatureBarMgr, m_goWheelRoot, m_cvsGrpJp, m_goUpAnim,
         sized(m_uiaCoinFall, 5))

 private:
  Routine playOne();
  Routine _waitStart();
  Routine pickCoins();
  Routine exchange(int32_t coin);
  void countOff(int32_t picksOfCheck);
  Routine _delayShowAllChicken();
  Routine _delayShowWin();
  Routine _FadeOut(double delay);
  void hide();
  void SetCoinNum(const std::vector<uint32_t>&);
  bool isPlain() const;  // the lowest bet
  bool goesOn() const;

  TSL_FeatureJPGameData m_FeatureJPGameData;
  std::array<int32_t, kEggContents> m_coinsLeft{};
  std::vector<int32_t> m_recovered;  // the flower of each coin of an interrupted game
  int32_t m_iFeatureJPRunTimes = 1;  // of the pick that is made next
  int32_t m_iRecoveredPicks = 0;
};

}  // namespace TSL
