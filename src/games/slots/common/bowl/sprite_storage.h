#pragma once

#include "engine/engine.h"

// The pictures of a bowl slot's symbols. The first four are golden forms of four others: which form is drawn depends
// on the bet alone, whichever the server has named.
class BowlSpriteStorage : public Component {
 public:
  static constexpr int32_t kGoldSymbols = 4;
  std::vector<Ref<Picture>> m_vecSymbol;
  int32_t m_iFirstPlain = kGoldSymbols;  // the plain form of symbol 0
  std::vector<Ref<Picture>> m_vecWildAniSp, m_vecScatterAniSp, m_vecFeatureWildAniSp;

  void SetActiveSymbol(int32_t golden) { m_golden = golden; }  // so many, the one that pays least first
  Ref<Picture> ChangeSprite(int32_t symbol) const;             // none for a number that is no symbol

  FIELDS(m_vecSymbol, m_iFirstPlain, m_vecWildAniSp, m_vecScatterAniSp, m_vecFeatureWildAniSp)

 private:
  int32_t m_golden = 0;
};
