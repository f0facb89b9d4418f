#pragma once

#include "engine/engine.h"

class GameSoundMgr;

// What a window full of one symbol is told with: four words, which drop in one after the other. The first two are the
// symbol's.
class Zindle_SameWords : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Image>> AllSameWinObj;
  std::vector<Ref<Picture>> m_vecFirst, m_vecSecond;  // by symbol
  Ref<Object> m_goShaken;

  Routine iePlayAllSameWin(uint8_t allSameSymbolID);  // and sounds again and again, until it is stopped

  FIELDS(SndMgr, AllSameWinObj, m_vecFirst, m_vecSecond, m_goShaken)

 private:
  void shake();
};
