#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/fennow_plus/odds_table.h"
#include "games/slots/fennow_plus/rules/records.h"

class SlotBars;

namespace FennowPlus {

class MainGameStage;

// What the three bonus games share: a screen of their own, Start, and a choice that is made for the player after ten
// seconds.
class BonusStage : public Component {
 public:
  Ref<MainGameStage> Main;
  Ref<Object> m_srcPanel;
  Ref<OddsTable> m_oddsTable;

  virtual Routine Play(bool isResumed) = 0;
  void Hide() { m_srcPanel->setActive(false); }
  int32_t win() const { return m_win; }  // with the main spin's
  void onChoose(int32_t index);          // the player's

  FIELDS(Main, m_srcPanel, m_oddsTable)
  METHODS(onChoose)

 protected:
  // Shows the screen; its music begins after a moment, and Start can be pressed when its people have come in.
  Routine enter(const char* music, float musicAfter, float startAfter);
  // Until one of m_btnFocusList is chosen. Meanwhile a light goes round; when time is up it decides, unless there is a
  // choice for that.
  Routine choose(float secsOnEach, int32_t late = -1);
  virtual void focus(int32_t /*index*/) {}
  Routine riseIn(Ref<Object>, float way, float secs, Ease::Kind = Ease::OutBack);  // from below to its place

  GameSoundMgr& sounds() const;
  SlotBars& bars() const;
  int32_t totalBet() const;

  std::vector<int32_t> m_btnFocusList;  // the lit one comes first
  int32_t m_userSelectIndex = -1;
  int32_t m_win = 0;

 private:
  bool m_beWaitClick = false;
};

// A balloon is shot in each round, until one is empty. What the others hide flies to the table of prizes.
class Bonus1Stage : public BonusStage {
 public:
  Ref<Skeleton> m_fennow;
  Ref<Object> m_balloonsContainer;
  std::vector<Ref<Object>> m_balloons;  // each with a "Light"
  std::vector<Ref<Picture>> m_gifts;    // by prize
  Ref<Image> m_gift;
  Ref<Object> m_boom;  // plays once whenever it is shown
  Ref<Label> m_winNumber;

  Routine Play(bool isResumed) override;
  void Recv_SpinAck(const Cmd_Bonus1SpinAck&);

  FIELDS_ON(BonusStage, m_fennow, m_balloonsContainer, m_balloons, m_gifts, m_gift, m_boom, m_winNumber)
  METHODS(onChoose)

 protected:
  void focus(int32_t balloon) override;

 private:
  void readyBalloons();
  void pulse(int32_t balloon, int times);
  void burst();
  Routine showGift();
  int32_t prizeOdds() const;
  Cmd_Bonus1SpinAck m_ack;
};

// Behind a cloth the magician turns into somebody else, up to three times. The player takes that prize or tries again.
class Bonus2Stage : public BonusStage {
 public:
  Ref<Skeleton> m_fennowAction;
  Ref<Object> m_girlAction, m_symbolMoney;
  Ref<Object> m_cloth;
  std::vector<Ref<Object>> m_symbols;  // by Secret
  std::vector<Ref<Object>> m_sticks;   // one for each reveal that is left
  Ref<Label> m_winNumber;
  Ref<Object> m_takeRetry;              // the board
  std::vector<Ref<Object>> m_btnLight;  // of Take and Retry

  Routine Play(bool isResumed) override;
  void Recv_SpinAck(const Cmd_Bonus2SpinAck&);

  FIELDS_ON(BonusStage, m_fennowAction, m_girlAction, m_symbolMoney, m_cloth, m_symbols, m_sticks, m_winNumber,
            m_takeRetry, m_btnLight)
  METHODS(onChoose)

 protected:
  void onCreate() override { m_clothOriginalPos = m_cloth->pos(); }
  void focus(int32_t button) override;

 private:
  enum Choice : int32_t { Take, Retry };
  Routine reveal();
  Routine clothDown();
  Routine clothUp();
  Routine showWin();
  Routine celebrate();
  Routine applause();
  Routine askPlayer(bool retriesByItself);
  Routine dropStick();
  void setReadyView(int32_t secret, int sticks);
  void show(int32_t secret);
  int32_t prizeWin() const;

  Cmd_Bonus2SpinAck m_ack;
  int m_counts = 0;  // sticks left
  Vec3 m_clothOriginalPos;
};

// Darts into the magician's box: each hit is a level up, the first miss the end.
class Bonus3Stage : public BonusStage {
 public:
  std::vector<Ref<Image>> m_selectBtns;   // by place; each with a "Lit"
  Ref<Object> m_boardDark;                // over the ladder's board, below what stands on it
  std::vector<Ref<Object>> m_dartSprite;  // each over its place
  Ref<Object> m_boxWin;                   // the magician jumps out of the box
  Ref<Label> m_winNumber;

  Routine Play(bool isResumed) override;
  void Recv_SpinAck(const Cmd_Bonus3DartAck&);

  FIELDS_ON(BonusStage, m_selectBtns, m_boardDark, m_dartSprite, m_boxWin, m_winNumber)
  METHODS(onChoose)

 protected:
  void focus(int32_t place) override;

 private:
  static int itemOf(int turn) { return kDartLevels - 1 - turn; }
  void setReadyView();
  Routine flyDart(bool isHit);
  Object& place(int32_t index) const { return m_selectBtns.at(size_t(index))->object(); }
  void light(int32_t chosen);
  Routine flashChosen();
  Routine flashLevel();
  Routine showNewLevels();
  int32_t winAt(int turn) const;

  Cmd_Bonus3DartAck m_ack;
  int m_turnIndex = 0;
  std::vector<uint8_t> m_beDarted;
};

}  // namespace FennowPlus
