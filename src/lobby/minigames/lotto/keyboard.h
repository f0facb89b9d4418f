#pragma once

#include "lobby/minigames/lotto/window.h"

// The keys that serve both pages of input: digits, and beside them chips or the ways to pick a wager's numbers.
class KeyBoardManager : public Component {
 public:
  enum KeyBoardLayoutType { NumberOnly, FiveMethod, FourMethod, Chip };
  struct Use {
    KeyBoardLayoutType layout = NumberOnly;
    int maxSize = 0;
    bool canEnterZeroAsFirst = true;
    Callback<void(const std::string&)> changed{};
    Callback<void()> closed{};
  };
  void ShowKeyBoard(Use);
  void CloseKeyBoard();
  void showModes(lotto::Kind chosen, int64_t unitStake);  // and begins anew, with as many digits as that needs

  void InputNum(int32_t digit);
  void Backspace();
  void SelectChip(int32_t index);

  Ref<MiniGame::MGLotto> m_window;
  Ref<Object> m_NumberOnlyObj, m_ChipObj, m_MethodObj, m_OtherBtnObj;
  Ref<Label> m_PackNotice;
  Ref<Panel> m_list;  // in whose place it stands
  std::vector<Ref<Label>> m_ChipTextList;
  std::vector<Ref<Object>> m_modes;  // from Odd to Pack
  FIELDS(m_window, m_NumberOnlyObj, m_ChipObj, m_MethodObj, m_OtherBtnObj, m_PackNotice, m_list, m_ChipTextList,
         m_modes)
  METHODS(CloseKeyBoard, InputNum, Backspace, SelectChip)

 private:
  void setValue(std::string);
  Use m_use;
  std::string m_CurrentValue;
};
