#pragma once

#include "platform_slots/core/slot_game_ex.h"

namespace QEB_GAME_EX {

// Where an odds page writes one symbol's pays: the first label at or below it.
class CVUI_GameInfoOddBox : public Component {
 public:
  virtual void SetValue(std::string pays) { object().first<Label>()->text = text::replaced(pays, ".", m_Separator); }
  int32_t OddIndex = -1;          // the symbol; below 0: 10 for the page's first box, and so on
  std::string m_Separator = ".";  // between a count and its pay
  FIELDS(OddIndex, m_Separator)
};

class CVUI_GameInfoPage : public Component {
 public:
  ENUM(PageTypeList, int32_t, Symbol, FreeGame, ODDS, Lines, Special)

  virtual void Show() { object().setActive(true), Event_ShowPage(); }
  virtual void Hide() { object().setActive(false), Event_HidePage(); }
  virtual void SetOdds(const OddsTable&);  // on an odds page
  void SetAllSameOddsTable(const OddsTable& odds) { fillBoxes(odds, &ConvertOddsAryToStringOnlyAllSame); }
  static std::string ConvertOddsAryToString(const std::vector<int32_t>& pays);             // "5.100\n4.50"
  static std::string ConvertOddsAryToStringOnlyAllSame(const std::vector<int32_t>& pays);  // "X 100"

  Event<> Event_ShowPage, Event_HidePage;
  PageTypeList PageType = Symbol;
  FIELDS(PageType)

 private:
  void fillBoxes(const OddsTable&, std::string (*textOf)(const std::vector<int32_t>&));
};

// A row of dots, one for each page. The template's first child is the dot's light.
class CVUI_PageBallCtrl : public Component {
 public:
  void Refresh(int amount);  // a single page gets none
  void ChangePage(int lastPage, int nowPage);
  int iNowPage() const { return m_iNowPage; }

  Ref<Object> m_BallBase;
  float GapBetweenBall = 20, ScaleDuration = 0.5f;
  FIELDS(m_BallBase, GapBetweenBall, ScaleDuration)

 private:
  void light(int page, bool on, float secs);
  std::vector<Ref<Object>> m_BallObj;
  int m_iNowPage = 0;
};

// The information board, which takes the touches on its object.
class GameInfoBoard : public Touch {
 public:
  virtual void Init(const OddsTable&);
  virtual void Show(int /*page*/) { object().setActive(true); }
  void OnCloseClick();

  Event<> Event_CloseClick;
  Ref<Object> m_ContentBoard;  // the pages are below it
  FIELDS_ON(Touch, m_ContentBoard)
  METHODS(OnCloseClick)

 protected:
  void onStart() override;
  std::vector<Ref<CVUI_GameInfoPage>> m_PageList;
};

class CVUI_GameInfoBoard : public GameInfoBoard {  // shows one page, and the next at a swipe
 public:
  void Init(const OddsTable&) override;
  void Show(int page) override;
  void ChangePage(float delta);  // below 0, as a finger to the left: the next one

  Ref<CVUI_PageBallCtrl> m_Indicator;
  FIELDS_ON(GameInfoBoard, m_Indicator)
  METHODS(OnCloseClick, ChangePage)

 protected:
  bool caresForDrag(Vec2) const override { return true; }
  void onDrag(const Pointer&) override;

 private:
  void turnTo(int page);
  int m_PageIndex = 0;
  double m_takesSwipesFrom = 0;
};

class Plexa_CVUI_GameInfoBoard : public GameInfoBoard {  // shows all at once, and closes at a touch beside its content
 public:
  void Show(int) override;  // what scrolls is back at its beginning

 protected:
  void onClick() override { OnCloseClick(); }
};

// Numbers the boxes of a page of lines, and gives each its picture.
class CVUI_InfoLineManager : public Component {
 public:
  void SetAllLineBox();
  std::vector<Ref<Object>> m_LineBoxAry;
  std::vector<Ref<Picture>> m_LineSprite;
  FIELDS(m_LineBoxAry, m_LineSprite)

 protected:
  void onStart() override { SetAllLineBox(); }
};

}  // namespace QEB_GAME_EX
