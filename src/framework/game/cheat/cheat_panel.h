#pragma once

#include "engine/engine.h"

// The results that testers can force, one entry each, behind a small button at the right side of the screen. A game
// puts the template common/cheat_panel into its scene, with one of the three panels below on it.
class CheatPanel : public Component {
 public:
  Ref<Button> m_CheatBtn;  // opens and closes the list
  Ref<Button> m_HideBtn;   // hides that button, and brings it back
  Ref<Object> m_MenuBg;    // the list
  Ref<Button> m_Item;      // an entry's shape
  Ref<Toggle> m_CloseAfterTouch;

  void toggle();
  FIELDS(m_CheatBtn, m_HideBtn, m_MenuBg, m_Item, m_CloseAfterTouch)

 protected:
  void onCreate() override;
  int add(std::string_view text, Callback<void()> touched);  // its place in the list
  void setText(int entry, std::string_view text);
  int count() const { return int(m_items.size()); }

 private:
  std::vector<Ref<Object>> m_items;
};

// The older ones tell the game the key of the touched entry. They are for test builds: the game hides them in others.
//
//   m_cheatPanel->AddItem("Scatter 3", "9");
//   m_cheatPanel->SetCheatItemBtnClickedCB({this, &GV_CheatKey::onCheatBtn});
class PX_CheatPanel : public CheatPanel {
 public:
  using CheatItemBtnClickedCB = Callback<void(const std::string& key)>;
  void AddItem(std::string_view sItemText, const std::string& sCBKey);  // ignored when the panel is full
  void SetCheatItemBtnClickedCB(CheatItemBtnClickedCB cb) { m_CheatItemBtnClickedCB = std::move(cb); }

 protected:
  virtual int capacity() const { return 16; }

 private:
  CheatItemBtnClickedCB m_CheatItemBtnClickedCB;
};
class PX_CheatPanel_Scroll : public PX_CheatPanel {
  int capacity() const override { return 50; }
};

// The newer one; it can stay open after a touch. In a release build it is there only for a game that runs on its own.
class pX_UICheatPanel : public CheatPanel {
 public:
  static Ref<pX_UICheatPanel> Instance() { return _instance; }
  int AddItem(std::string_view sItemText, Callback<void()> cb) { return add(sItemText, std::move(cb)); }
  int AddItem(std::string_view sItemText, int32_t CBKey);
  void SetCheatItemBtnClickedCB(Callback<void(int32_t)> cb) { m_cbItemClick = std::move(cb); }
  void ChangeItemText(int itemID, std::string_view msg) { setText(itemID, msg); }

 protected:
  void onCreate() override;
  void onStart() override;

 private:
  static inline Ref<pX_UICheatPanel> _instance;
  Callback<void(int32_t)> m_cbItemClick;
};
