#pragma once

#include "engine/engine.h"
#include "framework/game/jackpot/pjp_level.h"

// One entry of a pay table, anywhere below the pages: its labels take the odds of its symbol, in their order, or what
// the server has set else: the fact of that name. Without labels of its own it stands beside a text, which takes them
// as its figures:
//   <Label/><TextLocalizerUI localizedString="id_rule_wheel"/><InfoOdds m_fact="free games"/>
class InfoOdds : public Component {
 public:
  int32_t m_iSymbol = 0;
  std::string m_fact;  // none: the symbol's odds
  std::vector<Ref<Label>> m_txtOdds;
  bool m_bShowsZero = false;  // else a label whose odds are 0 keeps what the scene gave it
  FIELDS(m_iSymbol, m_fact, m_txtOdds, m_bShowsZero)

  void show(const std::vector<int32_t>& figures) const;
};

// A picture that is seen while a list can be scrolled further down.
class MoreBelow : public Component {
 public:
  Ref<ScrollView> m_view;
  FIELDS(m_view)

 protected:
  void onLate() override;
};

// A game's rules and pay table, which slide down over the game, from the template common/info_pages. The game adds its
// sections to "Pages/Sheet/View/Page", and fills in what the server has said.
class InfoPages : public Component {
 public:
  Ref<Object> m_goInfoCntr;                      // all of it
  Ref<Object> m_imgInfo;                         // what slides
  Ref<Object> m_goSlotBar;                       // hidden meanwhile; may be none
  Ref<Object> m_goInfo;                          // the section of the shared jackpot
  std::vector<Ref<Object>> m_vecJpKind;          // in it: what is said of the bonus game, and of the wheel
  std::vector<int32_t> m_vecJpModes{9, 11, 12};  // in which it is told: the bonus game's, and the wheels'
  std::vector<Ref<Label>> m_arrBetTxt, m_arrJpTxt;
  struct Leg {
    float y = 0, secs = 0;
    Ease::Kind ease = Ease::Linear;
    FIELDS(y, secs, ease)
  };
  std::vector<Leg> m_vecSlide;  // from the first height over the others; none: down from above in half a second
  std::vector<Ref<Object>> m_vecHidden;  // meanwhile, beside the slot bar
  Event<> opened, closed;

  void SetInfoOdds(const std::vector<std::vector<int32_t>>& bySymbol);
  void tell(std::string_view fact, const std::vector<int32_t>& figures) const;
  void SetJpInfo(const std::vector<pX_PJPLevel>&);  // of two levels at least
  void SetInfoPage(int32_t jackpotMode);

  void OnInfoToggle() { isShown() ? HideInfo() : ShowInfo(); }
  void ShowInfo();
  void HideInfo();
  bool isShown() const { return m_goInfoCntr->activeSelf(); }

  FIELDS(m_goInfoCntr, m_imgInfo, m_goSlotBar, m_goInfo, m_vecJpKind, m_vecJpModes, m_arrBetTxt, m_arrJpTxt, m_vecSlide,
         m_vecHidden, opened)
  METHODS(OnInfoToggle, HideInfo)

 protected:
  void onCreate() override;

 private:
  Tween m_slide;
};
