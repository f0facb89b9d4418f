#include "games/slots/zindle/same_words.h"

#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/shake_effect.h"

REGISTER_COMPONENT(Zindle_SameWords)

void Zindle_SameWords::shake() {
  constexpr int32_t kRounds = 5;
  constexpr float kOffset = 7;
  pX_ShakeEffectEx::Instance().doShake(m_goShaken, kRounds, kOffset);
}

Routine Zindle_SameWords::iePlayAllSameWin(uint8_t allSameSymbolID) {
  const size_t symbol = std::min(size_t(allSameSymbolID), m_vecFirst.size() - 1);
  for (const Ref<Image>& word : AllSameWinObj) word->object().setActive(false);
  AllSameWinObj.at(0)->picture = m_vecFirst.at(symbol);
  AllSameWinObj.at(1)->picture = m_vecSecond.at(symbol);
  for (int dropped = 0; const Ref<Image>& word : AllSameWinObj) {
    if (dropped++ == 2) SndMgr->Play({"Win_AllSameEach", allSameSymbolID});
    word->object().setActive(true);  // its tweens bring it in
    co_await seconds(0.1);
    shake();
    co_await seconds(0.45);
    shake();
    SndMgr->Play("Win_AllSameWord");
    co_await seconds(0.45);
  }
  for (co_await seconds(3.85); m_goShaken->active(); co_await seconds(7.85)) SndMgr->Play("SE_ALLSAME_WIN");
}
