#pragma once

#include "engine/engine.h"

// Every picture that the slot's code picks by number.
class GV_SpriteStorage : public Component {
 public:
  static Ref<GV_SpriteStorage> Instance() { return s_instance; }

  std::vector<Ref<Picture>> m_vecSymbol;      // by GV_Protocol::SymbolNum
  std::vector<Ref<Picture>> m_vecLongSymbol;  // 3 pieces each of monkey, horse, tiger, phoenix, dragon
  std::vector<Ref<Picture>> m_vecWildAniSp, m_vecScatterAniSp, m_vecFeatureWildAniSp;
  std::vector<Ref<Picture>> m_vecWinWordSp, m_vecWinWordImgSp;  // by win level: you win, big win, mega win
  std::vector<Ref<Picture>> m_vecJpWinBg, m_vecJpWinCoin, m_vecJpWinWord, m_vecJpEggChicken;  // Grand to Mini
  FIELDS(sized(m_vecSymbol, 33), sized(m_vecLongSymbol, 15), m_vecWildAniSp, m_vecScatterAniSp, m_vecFeatureWildAniSp,
         sized(m_vecWinWordSp, 3), sized(m_vecWinWordImgSp, 2), sized(m_vecJpWinBg, 4), sized(m_vecJpWinCoin, 4),
         sized(m_vecJpWinWord, 4), sized(m_vecJpEggChicken, 4))

 protected:
  void onCreate() override { s_instance = this; }
  void onDestroy() override { s_instance = {}; }

 private:
  static inline Ref<GV_SpriteStorage> s_instance;
};
