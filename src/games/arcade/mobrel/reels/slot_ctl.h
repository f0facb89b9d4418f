#pragma once

#include "engine/motion/players.h"
#include "framework/kit/anim/linear.h"
#include "games/arcade/mobrel/rules/protocol.h"

namespace mobrel {

// One reel: a column of seven symbols that scrolls over its strip, wraps from symbol to symbol, and comes to rest by
// the steps of `stopMoves`.
class SlotCtl : public Component {
 public:
  void SetReelBet(std::string_view strip) { m_reelBet = strip; }
  void SetReelBetIndex(int index);
  void SetFace(int symbol);  // a place of its strip that shows it

  void Spin();
  void Stop(int symbol);  // once it is at full run
  void Halt();            // at once, as it stands
  bool isAtFullRun() const { return m_state == LOOP; }
  bool isAtRest() const { return m_state == END; }

  void PlaySymbolAnima();
  void StopAnimation();
  Routine PlayJoker(int animal, bool isHeard);  // it turns into that animal
  FIELDS(m_symbols, m_board, m_smoke, m_jokerLogo, m_vecFace, spinStartV, stopMoves)

 protected:
  void onCreate() override;

 private:
  enum State : uint8_t { READY, START, LOOP, STOPING, END };
  static constexpr int kResultRow = 5;  // the symbol in the window; the others follow from above
  static constexpr float kGrid = 83;

  Routine run();
  Routine comeToRest();
  void scroll(float by);
  void show(size_t sprite, int symbol);
  Ref<Object> result() const { return m_symbols[kResultRow]->object(); }
  void draw();

  std::vector<Ref<Image>> m_symbols;
  Ref<Object> m_board;  // holds them
  Ref<Particles> m_smoke;
  Ref<Object> m_jokerLogo;
  std::vector<Ref<Picture>> m_vecFace;  // by symbol, from the owl on
  float spinStartV = -1500;             // units a second; the column runs downwards
  std::vector<kit::linearMove> stopMoves;

  std::string_view m_reelBet;
  State m_state = READY;
  int m_reelBetIndex = 0, m_result = 0;
  float m_velocity = 0;
};

}  // namespace mobrel
