#pragma once

#include "engine/ui/recycling_list.h"
#include "lobby/minigames/lotto/keyboard.h"

// A wager is a title, a unit stake and a number, or a way to pick several.
class BetPageUI : public Component {
 public:
  void ShowMethodPanel(bool isShown);
  void ChangeBetTitle(int32_t title);
  void ChangeBetMode(int32_t mode);
  void EnterBet();
  void EnterNumber();
  void Bet();

  Ref<MiniGame::MGLotto> m_window;
  Ref<KeyBoardManager> m_KeyBoardManager;
  Ref<Object> m_MethodPanel, m_MethodBtn;
  std::vector<Ref<Object>> m_methods;  // by title
  Ref<Label> m_BetInput, m_NumInput;   // each with its placeholder below it
  FIELDS(m_window, m_KeyBoardManager, m_MethodPanel, m_MethodBtn, m_methods, m_BetInput, m_NumInput)
  METHODS(ShowMethodPanel, ChangeBetTitle, ChangeBetMode, EnterBet, EnterNumber, Bet)

 protected:
  void onEnable() override;

 private:
  void showTitle(Object& button, lotto::BetTitle) const;
  void OnNumValueChange(const std::string&);
  void clearNumber();
  void clearWager();
  int64_t unitStake() const;

  lotto::Kind m_kind;
  std::string m_CurrentNum;
};

// The player adds five digits to the round's list, once in five seconds at most.
class SendNumberUI : public Component {
 public:
  void ShowKeyBoard();
  void SendNumber();

  Ref<MiniGame::MGLotto> m_window;
  Ref<KeyBoardManager> m_KeyBoardManager;
  Ref<Label> m_InputNumber, m_Notice, m_InfomationText, m_CurrentBetText;
  Ref<Image> m_ColdDownImage;
  FIELDS(m_window, m_KeyBoardManager, m_InputNumber, m_Notice, m_InfomationText, m_CurrentBetText, m_ColdDownImage)
  METHODS(ShowKeyBoard, SendNumber)

 protected:
  void onEnable() override;

 private:
  void SetCanSend() { m_Notice->object().setActive(false); }
};

// The player's wagers of this round, and what they have won.
class BetLogPageUI : public Component {
 public:
  Ref<MiniGame::MGLotto> m_window;
  Ref<RecyclingList> m_Scroller;
  Color m_NoWinColor, m_WinColor;
  FIELDS(m_window, m_Scroller, m_NoWinColor, m_WinColor)

 protected:
  void onCreate() override;
  void onEnable() override { m_isStale = true; }
  void onUpdate() override;

 private:
  void onUpdateItem(Object& row, int index);
  bool m_isStale = true;
};

// The tabs of the three pages, and the round's total below them. Outside the time for bets only the records open.
class PageControl : public Component {
 public:
  enum Page : int32_t { Numbers, Bets, Records };
  void ShowPage(int32_t page);

  Ref<MiniGame::MGLotto> m_window;
  Ref<KeyBoardManager> m_KeyBoardManager;
  std::vector<Ref<Object>> m_tabs, m_pages;
  Ref<Picture> m_NormalSprite, m_DarkSprite;
  Ref<Object> m_Totals;
  FIELDS(m_window, m_KeyBoardManager, m_tabs, m_pages, m_NormalSprite, m_DarkSprite, m_Totals)
  METHODS(ShowPage)

 protected:
  void onCreate() override;
  void onEnable() override;

 private:
  void UpdateNum();
};
