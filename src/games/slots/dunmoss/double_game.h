#pragma once

#include "engine/motion/players.h"
#include "framework/game/ui/number_animation.h"
#include "games/slots/common/cells/cell_reel.h"
#include "games/slots/common/reels/result_reel_ctrl.h"
#include "games/slots/dunmoss/rules/records.h"

namespace Dunmoss {

class JQ_GameFlowStateMachine;
class JQ_OddsTableView;
class OddsRow;

// The double game: the player stakes a win on one of three reels, which has to beat the banker's symbol. Three equal
// symbols pay their odds.
class JQ_DoubleView : public Component {
 public:
  struct Slide {  // a part of the screen, and where it waits while the other game is on
    Ref<Object> part;
    Vec2 home, away;
    FIELDS(part, home, away)
  };
  Ref<JQ_GameFlowStateMachine> Main;
  Ref<CellSet> Wheels;  // the player's three, and the banker's
  std::vector<Slide> m_vecMainPart, m_vecDoublePart;
  std::vector<Ref<Panel>> m_vecMainPanel;  // that fade with them
  Ref<Panel> m_doublePanel;
  std::vector<Ref<Image>> m_vecMark;                // on the bar of symbols, by symbol: places for the frames
  Ref<Object> m_bankerFrame, m_playerFrame;         // these go there from their reels
  std::vector<Ref<Slot_ResultReelCtrl>> m_vecCell;  // over the player's reels
  std::vector<Ref<Button>> vec_SelectAReelBtn;
  std::vector<Ref<Particles>> vec_PlayerClick;  // over the reel that he has chosen
  std::vector<Ref<Object>> vec_TrsPlayerFrame;  // that prompt him, one after the other
  Ref<JQ_OddsTableView> OddsTable;
  std::vector<Ref<OddsRow>> Odds;
  Ref<PX_UNumberAnimation> m_numAniOri, m_numAniPlay, m_numAniWin;
  Ref<PX_UNumberAnimation> TotalPlayNum;  // the stake once more, on the slot bar in the place of the total bet
  Ref<Label> CountDownText;
  Ref<Object> Line, ExplosionParticle;
  Ref<Object> m_slotBar, m_autoHint;  // the hint gives its place on the bar to the Double button

  void SetOdds(std::vector<int32_t> odds) { m_vecDoubleOdds = std::move(odds); }
  void onDoubleStartAck(int32_t state, uint8_t bankerSymbol);
  void onDoubleSpinAck(const DoubleSpinAck&);
  Routine Play();  // for as many rounds as the player wants, with Main's stake
  bool isOn() const { return m_isOn; }
  void choose(int32_t reel);  // one of the DoublePlayerPositions
  void Clear();               // the main game is on show, at once

  FIELDS(Main, Wheels, m_vecMainPart, m_vecDoublePart, m_vecMainPanel, m_doublePanel, m_vecMark, m_bankerFrame,
         m_playerFrame, m_vecCell, vec_SelectAReelBtn, vec_PlayerClick, vec_TrsPlayerFrame, OddsTable, Odds,
         m_numAniOri, m_numAniPlay, m_numAniWin, TotalPlayNum, CountDownText, Line, ExplosionParticle, m_slotBar,
         m_autoHint)
  METHODS(choose)

 protected:
  void onCreate() override;

 private:
  static constexpr int kBanker = 3, kNobody = -1;
  int32_t won() const { return m_doubleSpinAck.m_iDoubleWin; }
  Routine change(bool isDouble);
  void slide(const std::vector<Slide>&, bool isHome);
  void SetSlotToBig(bool);
  void sizeSlotBar(float share);  // 0: as in the main game, 1: large
  Routine begin(int32_t stake);
  Routine round();
  Routine pick();
  Routine prompt();
  void showPrompt(int reel);
  Routine stopReels();
  Routine setFrame(Ref<Object> frame, int reel, uint8_t symbol);
  Routine showResult();
  Routine PlayWinNumAni();
  void SetSelectBtnActive(bool);
  void SetPlay(double stake);
  void InitView();

  std::vector<int32_t> m_vecDoubleOdds;
  DoubleSpinAck m_doubleSpinAck;
  uint8_t m_cDoubleSymbol = 0;
  int32_t m_iPick = kNobody;
  Vec2 m_doubleBtnHome;
  int m_nowIndex = 0;  // of the prompt that comes next
  bool m_isOn = false;
};

}  // namespace Dunmoss
