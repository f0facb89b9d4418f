#pragma once

#include "platform_slots/core/slot_game_ex.h"

namespace QEB_GAME_EX {

class CVUI_WheelBlockControllerEx;

// The lamp of one line, on the Image beside it.
class SS_BingoLightCom : public Component {
 public:
  enum class State : int32_t { Normal, Highlighted, Disabled = 3 };
  void ChangeSpriteState(State);

  bool bUseSpriteChange = true;  // false: it keeps its picture, and is faint while disabled
  Ref<Picture> NormalSprite, HighlightedSprite, DisabledSprite;
  FIELDS(bUseSpriteChange, NormalSprite, HighlightedSprite, DisabledSprite)
};

// Gives the lamps below a parent, which are called by their lines' numbers, their pictures.
class SS_LightSettingTool : public Component {
 public:
  void SetLightSprite();

  Ref<Object> m_GOLgihtParent;
  std::vector<Ref<Picture>> m_vecNormalSpirte, m_vecDisabledSprite, m_vecHighlightedSprite;
  int32_t TotalLineNum = 0;
  FIELDS(m_GOLgihtParent, m_vecNormalSpirte, m_vecDisabledSprite, m_vecHighlightedSprite, TotalLineNum)
  METHODS(SetLightSprite)
};

// Makes the drawings of all lines from their segments' pictures, each line above the one before.
class SS_LineSettingTool : public Component {
 public:
  void CreateLineGameObject();
  void SetLineImage();

  Ref<Object> m_GOLineParent;
  std::vector<Ref<Picture>> m_vecSpirte;  // line by line
  int32_t TotalLineNum = 0, LineSegment = 0, startSortingOrder = 0;
  FIELDS(m_GOLineParent, m_vecSpirte, TotalLineNum, LineSegment, startSortingOrder)
  METHODS(CreateLineGameObject, SetLineImage)
};

// A dark sheet over each visible cell, reel by reel.
class SS_SymbolDarkCtrl : public Component {
 public:
  void LightBingoSymbol(const ReelGrid& marks) { darken(marks, false); }
  void DarkBingoSymbol(const ReelGrid& marks) { darken(marks, true); }
  void LightAllSymbol();
  void DarkAllSymbol();

  std::vector<Ref<Image>> m_SymbolDark;
  FIELDS(m_SymbolDark)

 protected:
  virtual size_t indexOf(const ReelGrid& marks, int reel, int row) const {
    return size_t(reel) * marks[size_t(reel)].size() + size_t(row);
  }
  virtual bool isVisible(size_t /*index*/) const { return true; }

 private:
  void darken(const ReelGrid&, bool);
};

class SS_SymbolDarkCtrl_Changeable : public SS_SymbolDarkCtrl {  // with sheets for the hidden cells, too
 public:
  Ref<CVUI_WheelBlockControllerEx> m_WheelCtrl;
  FIELDS_ON(SS_SymbolDarkCtrl, m_WheelCtrl)

 protected:
  size_t indexOf(const ReelGrid&, int reel, int row) const override;
  bool isVisible(size_t index) const override;
};

}  // namespace QEB_GAME_EX
