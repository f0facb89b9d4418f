#pragma once

#include "engine/sound/sound.h"
#include "framework/kit/anim/tween_line.h"

namespace kit {

// A game's rules and pay table. Show only asks: the page follows in its next update, with its sounds. What the scene
// gives it decides the kind:
//   m_scrollView  goes back to its top each time;
//   m_slides      comes in by the row m_slideId of the tween sheet, or by its own tweens where there is no id;
//   m_dragObj     closes the page when it is tapped, once it has come in; it may be the scroll view itself;
//   m_pages       are turned by Next and Previous, round and round, and m_pageNum tells which is on show.
// A game fills in its figures on `opening`, and keeps the page shut with `ready` until it has them.
class InfoPageCtl : public Component {
 public:
  void Show(bool be) { m_beRequireShow = be; }
  bool beShowed() const { return m_beRequireShow; }
  void Toggle() { Show(!beShowed()); }
  void Close() { Show(false); }
  void Next() { turn(1); }
  void Previous() { turn(-1); }

  Callback<bool()> ready;
  Event<> opening, opened, closed;
  FIELDS(m_container, m_scrollView, m_slides, m_slideId, m_dragObj, m_pages, m_pageNum, m_openSound, m_openVolume,
         m_closeSound, m_turnSound, opening, opened, closed)
  METHODS(Toggle, Close, Next, Previous)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void onTouched();
  void open();
  void turn(int by);
  void showPage(size_t index);

  Ref<Object> m_container, m_slides;
  Ref<ScrollView> m_scrollView;
  std::string m_slideId;
  Ref<Touch> m_dragObj;
  std::vector<Ref<Object>> m_pages;
  Ref<Label> m_pageNum;
  Ref<Sound> m_openSound, m_closeSound, m_turnSound;
  float m_openVolume = -1;
  TweenLine m_tw;
  size_t m_curPageIndex = 0;
  bool m_beRequireShow = false, m_beOpen = false, m_beScrolled = false;
};

}  // namespace kit
