#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"

class Deposit_Control;
class MerchantCall;
class Record_Control;

class Deposit_AudioMgr : public Component {
 public:
  enum Clip : size_t { Calendar = 0, Month = 1, Tab = 2, Accepted = 3, Field = 4, Choice = 6, Refused = 8 };
  void Play(Clip);  // at full volume
  std::vector<Ref<Sound>> m_vecSound;
  FIELDS(m_vecSound)
};

// The cashier's window: its three tabs, and the panels that tell how a deposit or a withdrawal has ended.
class Deposit_UIChange : public Component {
 public:
  enum Tab : int32_t { Deposit, Withdraw, Records };
  enum Result : uint8_t { Successful, Failed, Unknown };

  void open();  // on the first tab that the player may use
  void ShowDepositScreen();
  void ShowWithdrawScreen();
  void showRecordScreen();
  void UI_Change(int32_t tab);
  void onExitBtnClicked();
  void CloseMainUI();

  // One request that moves money at a time. It goes on while the window is closed, which opens for its result.
  bool isBusy() const { return m_request.running(); }
  void submit(Routine request);
  void showResult(Result);
  void showResultOf(const MerchantCall&);

  Ref<Deposit_AudioMgr> AudioMgr;
  Ref<Object> MainRoot, Main_panel, loading_panel, Successful_panel, Failed_panel, Unknown_panel;
  Ref<Deposit_Control> m_deposit;
  Ref<Record_Control> m_records;
  std::vector<Ref<Object>> UI_button, UI_Content;
  Ref<Picture> normal_sprire, click_sprire;
  FIELDS(AudioMgr, MainRoot, Main_panel, loading_panel, Successful_panel, Failed_panel, Unknown_panel, m_deposit,
         m_records, UI_button, UI_Content, normal_sprire, click_sprire)
  METHODS(UI_Change, onExitBtnClicked, showRecordScreen)

 private:
  void show(Tab);
  void enterTab();
  void collapseResults();
  Routine await(Routine request);

  int32_t now_content = Deposit;
  Run m_request;
};
